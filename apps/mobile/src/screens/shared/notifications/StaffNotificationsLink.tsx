import { useNavigation } from "@react-navigation/native";
import { StyleSheet } from "react-native";
import { useStaffBinding } from "../../../api/staffNotifications";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { radius, size, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";

/** Nothing for those who don't work for the platform. */
export function StaffNotificationsLink() {
  const navigation = useNavigation();
  const { colors } = useTheme();
  if (!useStaffBinding().data?.linked) return null;
  return (
    <Touchable
      aria-label="Служебные события"
      onPress={() => navigation.navigate("StaffNotifications")}
      style={[styles.row, { backgroundColor: colors.brandLight }]}
    >
      <Icon name="shield-check" color={colors.brandPrimary} />
      <Text variant="bodyStrong" color="brandPrimary" style={styles.text}>
        Служебные события
      </Text>
      <Icon name="chevron-right" color={colors.brandPrimary} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.control,
    paddingVertical: space.item,
    paddingHorizontal: space.card,
    borderRadius: radius.card,
  },
  text: { flex: 1 },
});
