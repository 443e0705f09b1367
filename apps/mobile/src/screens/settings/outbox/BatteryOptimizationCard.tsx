/*
 * Offers a shortcut to Android's battery setting until the user has used or hidden the card, and
 * renders nothing on other systems. The answer is kept on the phone, so the card stays away when
 * the screen is opened again.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useUpdateSettings } from "#/api/account";
import { offline } from "#/i18n/ru/offline";
import { appLauncher } from "#/platform/system/appLauncher";
import { system } from "#/platform/system/system";
import { Card } from "#/ui/kit/Card";
import { CardActions } from "#/ui/kit/CardActions";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { isBatteryAckLocal, setBatteryAckLocal } from "./batteryAck";

const texts = offline.outbox.battery;

/** To save battery, Android may stop sending in the background: this leads to the setting. */
export function BatteryOptimizationCard() {
  // The function itself is passed, so storage is read only for the first render.
  const [isDone, setDone] = useState(isBatteryAckLocal);
  const updateSettings = useUpdateSettings();
  if (system.os !== "android" || isDone) return null;

  // The stored mark counts for later mounts; the state removes the card that is on screen now.
  const hide = () => {
    setBatteryAckLocal();
    setDone(true);
  };
  // Unlike `hide`, this also reports the acknowledgement to the server. The card goes without
  // waiting for that request or for the settings page.
  const configure = () => {
    void appLauncher.openBatteryOptimizationSettings();
    hide();
    updateSettings.mutate({ batteryOptimizationAcknowledged: true });
  };
  return (
    <Card style={styles.card}>
      <Text variant="cardTitle">{texts.title}</Text>
      <Text variant="secondary" color="textSecondary">
        {texts.body}
      </Text>
      <CardActions
        actions={[
          { label: texts.configure, onPress: configure, testID: "outbox-battery-configure" },
          { label: texts.hide, onPress: hide, testID: "outbox-battery-hide" },
        ]}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.line },
});
