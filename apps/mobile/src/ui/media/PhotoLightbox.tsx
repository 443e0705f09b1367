import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent, useRef, useState } from "react";
import { ActivityIndicator, Animated, Image, StatusBar, StyleSheet, View } from "react-native";
import { common } from "#/i18n/ru/common";
import { useDisplayUri } from "#/platform/storage/displayUri";
import { system } from "#/platform/system/system";
import { useFocusScope } from "#/platform/window/focusScope";
import { ModalLayer } from "#/platform/window/modalLayer";
import { Zoomable } from "#/platform/window/zoomable";
import { Icon } from "../kit/Icon";
import { Text } from "../kit/Text";
import { Touchable } from "../kit/Touchable";
import { useEntrance } from "../kit/useEntrance";
import { radius, size } from "../metrics";
import { useCachedMediaUri } from "./cachedMediaUri";

type Props = {
  /** The photo to show; null shows nothing. */
  uri: string | null | undefined;
  /** The user asks to close; the caller then sets `uri` to null. */
  onClose: () => void;
  /** Off for documents, of which no copy may stay on the device. */
  cacheMedia?: boolean;
  /** Marks the close button. */
  testID?: string;
};

/** One photo over the whole screen. */
export function PhotoLightbox({ uri, ...rest }: Props) {
  return uri ? <OpenLightbox uri={uri} {...rest} /> : null;
}

function OpenLightbox({
  uri,
  onClose,
  cacheMedia = true,
  testID = "photo-lightbox-close",
}: Props & { uri: string }) {
  const cached = useCachedMediaUri(cacheMedia ? uri : null).uri;
  const shown = useDisplayUri(cacheMedia ? cached : uri);
  const [state, setState] = useState<"loading" | "drawn" | "failed">("loading");
  const opacity = useEntrance(150);
  const content = useRef<View>(null);
  useFocusScope(content);
  useCloseWithScreen(onClose);

  return (
    <ModalLayer onBack={onClose}>
      {system.os === "android" && <StatusBar backgroundColor="#000000" barStyle="light-content" />}
      <Animated.View style={[styles.ground, { opacity }]}>
        <View ref={content} role="dialog" aria-modal style={styles.content}>
          <View style={styles.state}>
            {state === "loading" && <ActivityIndicator color="#FFFFFF" />}
            {state === "failed" && (
              <Text color="white" style={styles.failure}>
                {common.unknown_error}
              </Text>
            )}
          </View>
          {shown && (
            <Zoomable>
              <Image
                source={{ uri: shown }}
                resizeMode="contain"
                onLoad={() => setState("drawn")}
                onError={() => setState("failed")}
                style={styles.photo}
              />
            </Zoomable>
          )}
          <Touchable
            aria-label="Закрыть"
            hitSlop={12}
            onPress={onClose}
            testID={testID}
            style={styles.close}
          >
            <Icon name="x" size={28} strokeWidth={2.5} color="#FFFFFF" />
          </Touchable>
        </View>
      </Animated.View>
    </ModalLayer>
  );
}

/** The photo covers every screen. It closes when another one opens, as from a notification. */
function useCloseWithScreen(onClose: () => void): void {
  const screen = useContext(NavigationContext);
  const close = useEffectEvent(onClose);
  useEffect(() => screen?.addListener("blur", () => close()), [screen]);
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: "#000000" },
  content: { flex: 1, outlineStyle: "solid", outlineWidth: 0 },
  state: { ...StyleSheet.absoluteFill, justifyContent: "center", padding: 40 },
  failure: { textAlign: "center" },
  photo: { width: "100%", height: "100%" },
  close: {
    position: "absolute",
    top: system.os === "ios" ? 60 : 36,
    right: 16,
    width: size.touch,
    height: size.touch,
    borderRadius: radius.full,
    backgroundColor: "rgba(0, 0, 0, 0.6)",
    alignItems: "center",
    justifyContent: "center",
  },
});
