/*
 * Runs the camera for a single photo and hands the file's URI to the callback of the request in
 * the store. Access comes first, then the camera's start, and only when both have succeeded does
 * the viewfinder replace the spinner. A refusal or a missing camera shows a notice instead. The
 * request is cleared when the user closes the screen, when a photo is delivered and when the
 * screen unmounts.
 */
import { useIsFocused, useNavigation } from "@react-navigation/native";
import { useEffect, useRef, useState } from "react";
import { ActivityIndicator, StatusBar, StyleSheet, useWindowDimensions, View } from "react-native";
import { common } from "#/i18n/ru/common";
import { useParams } from "#/navigation/useParams";
import { CameraPreview } from "#/platform/camera/camera";
import type { CameraHandle } from "#/platform/camera/camera.types";
import type { Size } from "#/platform/camera/imageCrop.types";
import { discardFile } from "#/platform/storage/discardFile";
import { system } from "#/platform/system/system";
import { useGoBack } from "#/ui/kit/useGoBack";
import { useTheme } from "#/ui/theme";
import { CameraNotice } from "./CameraNotice";
import { useCameraCaptureStore } from "./captureStore";
import { type Framing, takeFramedPhoto } from "./framedPhoto";
import { useCameraAccess } from "./useCameraAccess";
import { useCameraStart } from "./useCameraStart";
import { CloseButton, Viewfinder } from "./Viewfinder";

/** Takes the one photo that `useCameraCaptureStore` asks for. */
export function CameraCaptureScreen() {
  const { overlay, facing } = useParams("CameraCapture");
  const navigation = useNavigation();
  const goBack = useGoBack();
  // The preview is mounted only while the screen has focus, so the camera isn't kept running under
  // another screen.
  const isFocused = useIsFocused();
  const { access } = useCameraAccess({ asksAtOnce: true });
  const start = useCameraStart(access === "granted");
  const [busy, setBusy] = useState(false);
  // The window's size is only a first value. `onLayout` replaces it with the size of the view
  // itself, which the framing is computed with.
  const [screen, setScreen] = useState<Size>(useWindowDimensions());
  const camera = useRef<CameraHandle>(null);
  const request = useRequest();
  useStatusBarRestored();

  const close = () => {
    useCameraCaptureStore.getState().clear();
    goBack();
  };

  const capture = async (framing: Framing) => {
    if (!camera.current) return;
    setBusy(true);
    // A failed shot becomes null. `busy` is reset first, so the screen stays open and the shutter
    // can be used again.
    const uri = await takeFramedPhoto(camera.current, framing).catch(() => null);
    setBusy(false);
    if (!uri) return;
    // The user has closed the camera meanwhile. Going back again would close the screen below it.
    if (!navigation.isFocused()) return discardFile(uri);
    // Read before `close`, which clears the store. The callback runs last, after the request is
    // gone and the way back has begun, so a new request it makes isn't wiped by this `close`.
    const taken = useCameraCaptureStore.getState().request;
    close();
    taken?.onCapture(uri);
  };

  return (
    <View
      style={styles.screen}
      onLayout={({ nativeEvent: { layout } }) => {
        // A layout with a zero side is ignored, and the last usable size stays.
        if (layout.width > 0 && layout.height > 0) setScreen(layout);
      }}
    >
      {access === "granted" && isFocused && (
        <CameraPreview ref={camera} side={facing} onReady={start.onReady} onError={start.onError} />
      )}
      {access === "refused" || start.state === "missing" ? (
        <CameraNotice reason={access === "refused" ? "refused" : "missing"} onClose={close} />
      ) : start.state === "ready" ? (
        <Viewfinder
          overlay={overlay}
          hint={request?.hint}
          screen={screen}
          busy={busy}
          onShutter={(frame) => void capture({ frame, screen, side: facing })}
          onClose={close}
        />
      ) : (
        <View style={styles.waiting}>
          <ActivityIndicator size="large" color="#FFFFFF" aria-label={common.loading} />
          <CloseButton onPress={close} />
        </View>
      )}
    </View>
  );
}

/** The request for which the screen was opened. It ends with the screen. */
function useRequest() {
  // The initializer keeps the request from the first render, so the hint stays even after the
  // store has been cleared.
  const [request] = useState(() => useCameraCaptureStore.getState().request);
  useEffect(
    () => () => {
      // The store may already hold the request for the next photo.
      const store = useCameraCaptureStore.getState();
      // Compared by identity: a newer request is another object and survives this cleanup.
      if (store.request === request) store.clear();
    },
    [request],
  );
  return request;
}

function useStatusBarRestored() {
  const { scheme, colors } = useTheme();
  useEffect(() => {
    // Only Android gets a cleanup. It runs on unmount, and also when the theme changes, with the
    // colours of the render that set it up.
    if (system.os !== "android") return undefined;
    return () => {
      StatusBar.setBarStyle(scheme === "dark" ? "light-content" : "dark-content", true);
      StatusBar.setBackgroundColor(colors.surface, true);
    };
  }, [scheme, colors.surface]);
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: "#000000", overflow: "hidden" },
  waiting: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
});
