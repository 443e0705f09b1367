/*
 * Fills the camera screen with an explanation and the ways out of it. A refusal can be changed in
 * the system settings, so it gets a button that leads there; a missing camera leaves only closing.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { openSettingsPage } from "#/platform/system/settingsPage";
import { Button } from "#/ui/kit/Button";
import { IconDisc } from "#/ui/kit/IconDisc";
import { Text } from "#/ui/kit/Text";
import { size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

const texts = identity.camera;

type Props = { reason: "refused" | "missing"; onClose: () => void };

/** Tells why the camera can't be used, and what the user can do about it. */
export function CameraNotice({ reason, onClose }: Props) {
  const { colors } = useTheme();
  // This one flag picks the text, the settings button and the look of the close button, which is
  // secondary beside the settings button and primary when it stands alone.
  const refused = reason === "refused";
  return (
    <ScrollView
      style={[StyleSheet.absoluteFill, { backgroundColor: colors.surface }]}
      contentContainerStyle={styles.page}
    >
      <View style={styles.column}>
        <IconDisc icon="camera" size={64} />
        <Text role="heading" variant="heading" style={styles.text}>
          {refused ? texts.permission_denied : texts.no_device}
        </Text>
        <View style={styles.buttons}>
          {refused && (
            <Button label={texts.open_settings} onPress={() => void openSettingsPage()} />
          )}
          <Button
            label={texts.close}
            variant={refused ? "secondaryOutlined" : "primary"}
            onPress={onClose}
            testID="camera-notice-close"
          />
        </View>
      </View>
    </ScrollView>
  );
}

/**
 * `flexGrow` lets the content fill the scroll view, so a short notice is centred, while one that
 * outgrows the screen, with large type for instance, can still be scrolled.
 */
const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignItems: "center",
    justifyContent: "center",
    padding: space.screen,
  },
  column: { width: "100%", maxWidth: size.column, alignItems: "center", gap: space.block },
  text: { textAlign: "center", paddingHorizontal: space.screen },
  buttons: { alignSelf: "stretch", gap: space.item, marginTop: space.item },
});
