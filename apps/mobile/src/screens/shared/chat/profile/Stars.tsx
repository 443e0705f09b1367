import { Text } from "../../../../ui/kit/Text";
import { useTheme } from "../../../../ui/theme";

/** Five stars, as many of them full as the rounded rating says. */
export function Stars({ rating }: { rating: number }) {
  const { colors } = useTheme();
  const full = Math.round(rating);
  return (
    <Text
      role="img"
      aria-label={`${rating} из 5`}
      style={{ color: colors.payout, letterSpacing: 1 }}
    >
      {"★".repeat(full) + "☆".repeat(5 - full)}
    </Text>
  );
}
