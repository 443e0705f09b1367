import { View } from "react-native";
import { radius } from "../metrics";
import { type ColorToken, useTheme } from "../theme";

type Props = {
  /** How full it is, 0 to 100. */
  pct: number;
  color?: ColorToken;
  ground?: ColorToken;
  height?: 6 | 8 | 14;
  /** What it measures, for screen readers, where no text around it says so. */
  label?: string;
};

export function Meter(props: Props) {
  const { color = "brandPrimary", ground = "border", height = 6, label } = props;
  const { colors } = useTheme();
  const pct = Math.min(100, Math.max(0, props.pct));
  const bar = { height, borderRadius: radius.full };
  return (
    <View
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(pct)}
      style={[bar, { overflow: "hidden", backgroundColor: colors[ground] }]}
    >
      <View style={[bar, { width: `${pct}%`, backgroundColor: colors[color] }]} />
    </View>
  );
}
