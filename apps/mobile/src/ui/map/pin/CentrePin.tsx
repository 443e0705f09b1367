import { StyleSheet, View } from "react-native";
import { radius } from "../../metrics";
import { useTheme } from "../../theme";

/** The pin's foot stays on the map's centre while the map moves beneath it. */
export function CentrePin() {
  const { colors } = useTheme();
  return (
    <View style={styles.whole} aria-hidden>
      <View style={styles.pin}>
        <View style={[styles.head, { backgroundColor: colors.brandPrimary }]}>
          <View style={[styles.eye, { backgroundColor: colors.white }]} />
        </View>
        <View style={[styles.pole, { backgroundColor: colors.brandPrimary }]} />
      </View>
    </View>
  );
}

const headSide = 28;
const poleHeight = 18;

const styles = StyleSheet.create({
  whole: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "none",
  },
  pin: { alignItems: "center", marginBottom: headSide + poleHeight },
  head: {
    width: headSide,
    height: headSide,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.full,
  },
  eye: { width: 10, height: 10, borderRadius: radius.full },
  pole: { width: 3, height: poleHeight, borderBottomLeftRadius: 2, borderBottomRightRadius: 2 },
});
