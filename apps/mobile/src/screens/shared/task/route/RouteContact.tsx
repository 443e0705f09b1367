/*
 * Shows the contact of a stop in one of three ways: nothing when both name and phone are missing,
 * a plain row when there is no number fit to dial, and otherwise a row that calls when pressed.
 * The phone is formatted for reading only; the number as received is what gets checked and
 * dialled.
 */
import { StyleSheet, View } from "react-native";
import { formatBackendPhone } from "#/i18n/phone";
import { common } from "#/i18n/ru/common";
import { task_route } from "#/i18n/ru/task_route";
import { openInOtherApp } from "#/platform/system/openLink";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Icon } from "#/ui/kit/Icon";
import { InfoRow } from "#/ui/kit/InfoRow";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = { name: string | null; phone: string | null };

/** The contact person at a point. A press calls them. */
export function RouteContact({ name, phone }: Props) {
  const { colors } = useTheme();
  // Null and empty parts drop out before the join, so a name without a phone, or a phone without a
  // name, stands alone with no stray comma.
  const contact = [name, phone && formatBackendPhone(phone)].filter(Boolean).join(", ");
  if (contact === "") return null;
  // The whole string must be 10 to 15 digits after an optional plus. A number with spaces,
  // brackets or an extension fails and is shown without the call.
  if (!phone || !/^\+?\d{10,15}$/.test(phone)) return <InfoRow icon="user">{contact}</InfoRow>;

  const call = () =>
    void openInOtherApp(`tel:${phone}`).catch(() =>
      AppDialog.alert(common.error, task_route.call_error),
    );
  return (
    <Touchable
      aria-label={`${task_route.call_contact}: ${contact}`}
      hitSlop={{ top: 8, bottom: 8, left: 4, right: 4 }}
      onPress={call}
      testID="route-contact-call"
      style={styles.row}
    >
      <Icon name="user" size={14} color={colors.textSecondary} />
      <Text variant="label" style={styles.text}>
        {contact}
      </Text>
      <View style={[styles.mark, { backgroundColor: colors.brandLight }]}>
        <Icon name="phone" size={18} color={colors.brandPrimary} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.touch,
    marginTop: space.line,
  },
  text: { flex: 1 },
  mark: {
    width: size.touch,
    height: size.touch,
    borderRadius: radius.badge,
    alignItems: "center",
    justifyContent: "center",
  },
});
