import { StyleSheet, View } from "react-native";
import { radius } from "../metrics";
import { useTheme } from "../theme";

/** The circle of a radio button. */
export function RadioMark({ chosen }: { chosen: boolean }) {
  const { colors } = useTheme();
  const color = chosen ? colors.brandPrimary : colors.inputBorder;
  return (
    <View style={[styles.ring, { borderColor: color }]}>
      {chosen && <View style={[styles.dot, { backgroundColor: color }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: {
    width: 22,
    height: 22,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 2,
    borderRadius: radius.full,
  },
  dot: { width: 12, height: 12, borderRadius: radius.full },
});
