import type { TypeVariant } from "../metrics";
import { useTheme } from "../theme";
import { Text } from "./Text";

/** Five stars, as many of them full as the rounded rating says. */
export function Stars({ rating, variant }: { rating: number; variant?: TypeVariant }) {
  const { colors } = useTheme();
  const full = Math.round(rating);
  return (
    <Text
      role="img"
      aria-label={`${rating} из 5`}
      variant={variant}
      style={{ color: colors.payout, letterSpacing: 1 }}
    >
      {"★".repeat(full) + "☆".repeat(5 - full)}
    </Text>
  );
}
