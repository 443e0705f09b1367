import { Pressable, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { customer } from "../../../i18n/ru/mode/customer";
import type { CustomerStackParams } from "../../../navigation/params";
import { useStack } from "../../../navigation/useStack";
import { Icon } from "../../../ui/kit/Icon";
import { radius, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";

const side = 56;
const fromEdge = 24;

/** How much a list leaves free below its last row, so that the button covers none. */
export const createButtonReach = fromEdge + side + space.block;

/** Floats over the list within reach of the thumb. */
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
          bottom: bottom + fromEdge,
          backgroundColor: pressed ? colors.brandAccent : colors.brandPrimary,
        },
      ]}
    >
      <Icon name="plus" size={24} color={colors.white} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: "absolute",
    right: space.screen,
    width: side,
    height: side,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
    boxShadow: "0 3px 8px rgba(0, 0, 0, 0.25)",
  },
});
