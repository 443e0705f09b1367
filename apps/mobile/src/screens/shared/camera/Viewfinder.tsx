import { useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { identity } from "#/i18n/ru/mode/performer/identity";
import type { CameraOverlay } from "#/navigation/params";
import type { Size } from "#/platform/camera/imageCrop.types";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { FrameMask } from "./FrameMask";
import { bottomReserve, computeFrame, type Frame, layout, passportFrame } from "./frames";

const { camera: texts, passport } = identity;

const hints: Record<CameraOverlay, string> = {
  passport: texts.hint_passport,
  face: texts.hint_face,
  selfie: texts.hint_selfie,
  documentPortrait: texts.hint_passport,
  vehiclePortrait: texts.hint_passport,
  vehicleLandscape: texts.hint_selfie,
};

type Props = {
  overlay: CameraOverlay;
  hint: string | undefined;
  screen: Size;
  busy: boolean;
  onShutter: (frame: Frame) => void;
  onClose: () => void;
};

/** Lies over the camera's picture: the frame, the hint and the buttons. */
export function Viewfinder({ overlay, hint, screen, busy, onShutter, onClose }: Props) {
  const insets = useSafeAreaInsets();
  const [hintHeight, setHintHeight] = useState(42);
  const { width: W, height: H } = screen;
  const way = W > H ? "landscape" : "portrait";
  const frame =
    overlay === "passport"
      ? passportFrame(W, H, insets.top, insets.bottom, hintHeight)
      : computeFrame(overlay, W, H);
  const edge = layout.shutterEdge[way];
  const frameEnd = frame.y + frame.h;
  const places = {
    portrait: {
      lowest: H - insets.bottom - bottomReserve,
      side: layout.hintSide,
      shutter: { bottom: edge + insets.bottom, left: (W - layout.shutter) / 2 },
    },
    landscape: {
      lowest: H - 4,
      // The hint may be wider than the frame, or two lines would not fit below it.
      side: edge + layout.shutter + space.item + Math.max(insets.left, insets.right),
      shutter: { right: edge + insets.right, top: (H - layout.shutter) / 2 },
    },
  }[way];
  // A long hint covers the end of the frame rather than the shutter.
  const hintTop = Math.min(frameEnd + layout.hintGap[way], places.lowest - hintHeight);

  return (
    <View style={StyleSheet.absoluteFill}>
      <FrameMask frame={frame} screen={screen} />
      <CloseButton onPress={onClose} testID="camera-close" />
      <Text
        color="white"
        maxFontSizeMultiplier={1.5}
        onLayout={({ nativeEvent }) => setHintHeight(nativeEvent.layout.height || hintHeight)}
        style={[
          styles.hint,
          { top: hintTop, left: places.side, right: places.side },
          hintTop < frameEnd && styles.hintOnPicture,
        ]}
      >
        {hint ?? hints[overlay]}
      </Text>
      <Touchable
        aria-label={passport.take_photo}
        aria-busy={busy}
        disabled={busy}
        onPress={() => onShutter(frame)}
        testID="camera-shutter"
        style={[styles.shutter, places.shutter]}
      >
        {busy ? <ActivityIndicator color="#FFFFFF" /> : <View style={styles.disc} />}
      </Touchable>
    </View>
  );
}

export function CloseButton({ onPress, testID }: { onPress: () => void; testID?: string }) {
  const insets = useSafeAreaInsets();
  const place = { top: Math.max(layout.closeTop, insets.top), left: 12 + insets.left };
  return (
    <Touchable
      aria-label={texts.close}
      onPress={onPress}
      testID={testID}
      style={[styles.close, place]}
    >
      <Icon name="x" size={28} color="#FFFFFF" />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  close: {
    position: "absolute",
    width: size.touch,
    height: size.touch,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
  hint: { position: "absolute", textAlign: "center" },
  hintOnPicture: { backgroundColor: "rgba(0,0,0,0.62)", borderRadius: radius.badge },
  shutter: {
    position: "absolute",
    width: layout.shutter,
    height: layout.shutter,
    borderRadius: radius.full,
    borderWidth: 4,
    borderColor: "#FFFFFF",
    alignItems: "center",
    justifyContent: "center",
  },
  disc: { width: 58, height: 58, borderRadius: radius.full, backgroundColor: "#FFFFFF" },
});
