import { View } from "react-native";
import { radius } from "../metrics";
import { type ColorToken, useTheme } from "../theme";

type Props = {
  /** How full it is, 0 to 100. */
  pct: number;
  /** How full it looks, where a very small value would be invisible. */
  drawnPct?: number;
  color?: ColorToken;
  ground?: ColorToken;
  height?: 6 | 8 | 14;
  /** What it measures, for screen readers. */
  label?: string;
};

const within = (pct: number) => Math.min(100, Math.max(0, pct));

export function Meter(props: Props) {
  const { color = "brandPrimary", ground = "border", height = 6, label } = props;
  const { colors } = useTheme();
  const pct = within(props.pct);
  const drawnPct = within(props.drawnPct ?? pct);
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
      <View style={[bar, { width: `${drawnPct}%`, backgroundColor: colors[color] }]} />
    </View>
  );
}
