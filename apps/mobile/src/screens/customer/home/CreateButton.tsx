import { Pressable, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { customer } from "#/i18n/ru/mode/customer";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Icon } from "#/ui/kit/Icon";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

const SIDE = 56;
const ABOVE_EDGE = 24;

/** The room to leave below the list's last task, so that the button doesn't cover it. */
export const CREATE_BUTTON_ROOM = ABOVE_EDGE + SIDE + space.block;

/** Creates a task. It floats above the list, within reach of the thumb. */
export function CreateButton() {
  const navigation = useStack<CustomerStackParams>();
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <Pressable
      role="button"
      aria-label={customer.fab_label}
      onPress={() => navigation.navigate("CustCreate")}
      testID="customer-home-fab"
      style={({ pressed }) => [
        styles.button,
        {
          bottom: bottom + ABOVE_EDGE,
          backgroundColor: pressed ? colors.brandAccent : colors.brandPrimary,
        },
      ]}
    >
      <Icon name="plus" size={28} color={colors.white} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: "absolute",
    right: space.screen,
    width: SIDE,
    height: SIDE,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.full,
    boxShadow: "0 4px 12px rgba(0, 0, 0, 0.25)",
  },
});
