/*
 * Draws a category's icon bare, on a coloured disc, or on a disc in a slightly larger box with
 * room for a status badge. Each form wraps the one before it, and the function returns as soon as
 * the wanted form is ready.
 */
import { StyleSheet, View } from "react-native";
import { radius } from "../metrics";
import { CategoryIcon } from "./CategoryIcon";
import { categoryStyle } from "./categoryStyle";
import { Disc } from "./Disc";

type Props = {
  category: string | null;
  subcategoryCode?: string | null;
  size?: number;
  /** "pin" stands on a map, "flat" in lists; "glyph" is the bare icon. */
  variant?: "pin" | "flat" | "glyph";
  /** The colour of a "glyph". */
  color?: string;
  /** The colour of a small badge at the upper right. */
  statusBadge?: string | null;
  muted?: boolean;
};

export function CategoryPin({
  category,
  subcategoryCode,
  size = 32,
  variant = "pin",
  color,
  statusBadge,
  muted = false,
}: Props) {
  const { bg, fg } = categoryStyle(category, subcategoryCode);
  const icon = (side: number, stroke: string) => (
    <CategoryIcon {...{ category, subcategoryCode }} size={side} color={stroke} />
  );
  // Here `size` is the side of the icon itself, and neither `muted` nor `statusBadge` has an
  // effect.
  if (variant === "glyph") return icon(size, color ?? fg);

  // At the default size of 32 the icon gets Math.round(19.2) = 19. Only a "pin" is faded, and its
  // badge isn't, because the badge lies outside the disc.
  const disc = (
    <Disc size={size} color={bg} opacity={variant === "pin" && muted ? 0.5 : 1}>
      {icon(Math.round(size * 0.6), fg)}
    </Disc>
  );
  if (variant === "flat") return disc;

  // The margin is the same on all sides, so the disc stays in the middle of the box. For a size of
  // 32 a badge makes it ceil(3.84) = 4 and the box 40 wide; without a badge they are 1 and 34.
  const margin = statusBadge ? Math.ceil(size * 0.12) : 1;
  const side = size + 2 * margin;
  return (
    <View style={[styles.pin, { width: side, height: side }]}>
      {disc}
      {statusBadge && <Badge color={statusBadge} pinSize={size} pinSide={side} />}
    </View>
  );
}

/**
 * Places the badge by its centre, 0.35 of the pin's size to the right of the middle and as far
 * above it, which is just inside the disc's edge. `reach` is half the badge's width, and its 1.5
 * is the white rim, equal to the padding in the styles. A pin of 32 in a box of 40 gives a reach
 * of 6.94, a left of 24.26 and a top of 1.86, so the badge ends at 38.14, within the box.
 */
function Badge({ color, pinSize, pinSide }: { color: string; pinSize: number; pinSide: number }) {
  const reach = pinSize * 0.17 + 1.5;
  const place = {
    left: pinSide / 2 + pinSize * 0.35 - reach,
    top: pinSide / 2 - pinSize * 0.35 - reach,
  };
  return (
    <View style={[styles.badge, place, { width: 2 * reach, height: 2 * reach }]}>
      <View style={[styles.badgeColor, { backgroundColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  pin: { alignItems: "center", justifyContent: "center" },
  badge: {
    position: "absolute",
    padding: 1.5,
    borderRadius: radius.full,
    backgroundColor: "#FFFFFF",
  },
  badgeColor: { flex: 1, borderRadius: radius.full },
});
