import { useIsFocused } from "@react-navigation/native";
import { useEffect, useState, useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { CodeScanner } from "#/platform/qr/codeScanner";
import { appState } from "#/platform/system/appState";
import { openSettingsPage } from "#/platform/system/settingsPage";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Icon } from "#/ui/kit/Icon";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Text } from "#/ui/kit/Text";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { useCameraAccess } from "../camera/useCameraAccess";

type Props = {
  paused: boolean;
  onCodes: (texts: string[]) => void;
  onError: (text: string | undefined) => void;
};

/** The camera's picture with a frame to aim by, or the way to allow the camera. */
export function ScanCamera({ paused, onCodes, onError }: Props) {
  const { access, isAsking, ask } = useCameraAccess();
  const isForeground = useSyncExternalStore(appState.onChange, appState.isActive);
  const isFocused = useIsFocused();
  const [failed, setFailed] = useState(false);

  useEffect(() => {
    // The user may have allowed the camera in the phone's settings, where the error had sent them.
    if (access === "granted") onError(undefined);
  }, [access, onError]);

  const allow = async () => {
    try {
      const isGranted = await ask();
      onError(isGranted ? undefined : "Разрешите доступ к камере в настройках телефона.");
    } catch {
      onError("Не удалось получить доступ к камере.");
    }
  };

  if (access === "unknown") return <LoadingIndicator />;
  if (access === "refused") {
    return <NotAllowed isAsking={isAsking} onAsk={allow} onError={onError} />;
  }
  if (failed) {
    return (
      <Card>
        <Reason role="alert" text="Камера недоступна. Попробуйте открыть сканер заново." />
      </Card>
    );
  }
  return (
    <View style={styles.preview}>
      <CodeScanner
        active={isForeground && isFocused && !paused}
        onCodes={onCodes}
        onFailed={() => setFailed(true)}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.frame} />
    </View>
  );
}

type NotAllowedProps = {
  isAsking: boolean;
  onAsk: () => Promise<void>;
  onError: (text: string) => void;
};

function NotAllowed({ isAsking, onAsk, onError }: NotAllowedProps) {
  const openSettings = async () => {
    if (!(await openSettingsPage())) onError("Откройте настройки камеры на телефоне.");
  };
  return (
    <Card style={styles.request}>
      <Reason text="Разрешите доступ к камере, чтобы считать QR-код." />
      <Button label="Разрешить камеру" loading={isAsking} onPress={() => void onAsk()} />
      <Button label="Открыть настройки" variant="ghost" onPress={() => void openSettings()} />
    </Card>
  );
}

/** Tells why there is no picture. */
function Reason({ text, role }: { text: string; role?: "alert" }) {
  const { colors } = useTheme();
  return (
    <View style={styles.reason}>
      <Icon name="qr-code" size={40} color={colors.brandPrimary} />
      <Text role={role} style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  preview: {
    aspectRatio: 1,
    minHeight: 240,
    borderRadius: radius.card,
    overflow: "hidden",
    backgroundColor: "#000000",
  },
  frame: {
    position: "absolute",
    top: "20%",
    right: "20%",
    bottom: "20%",
    left: "20%",
    borderWidth: 3,
    borderRadius: radius.card,
    borderColor: "#FFFFFF",
    // Dims what is outside the frame: on a code's white paper a white frame can't be seen.
    boxShadow: "0 0 0 1000px rgba(0, 0, 0, 0.4)",
    pointerEvents: "none",
  },
  request: { gap: space.row },
  reason: { alignItems: "center", gap: space.row, paddingVertical: space.block },
  text: { textAlign: "center" },
});
