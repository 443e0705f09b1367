import type { ComponentProps, ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  isOwn: boolean;
  /** It points to who wrote it: the last one of several in a row does. */
  hasTail: boolean;
  /** A photo fills its bubble, and large emoji stand without one. */
  holds: "text" | "voice" | "photo" | "emoji";
  children: ReactNode;
};

/** A chat's message: what was said, and then when. */
export function Bubble({ isOwn, hasTail, holds, children }: Props) {
  const { colors } = useTheme();
  const frame = holds !== "emoji" && [
    styles.frame,
    { backgroundColor: isOwn ? colors.brandLight : colors.card, borderColor: colors.border },
    holds === "voice" && styles.voice,
    holds === "photo" && styles.photo,
    hasTail && (isOwn ? styles.ownTail : styles.theirTail),
  ];
  return <View style={[styles.bubble, isOwn ? styles.own : styles.theirs, frame]}>{children}</View>;
}

type BubbleTextProps = ComponentProps<typeof Text> & { isOwn: boolean };

/** The words of a bubble, which can be copied. */
export const BubbleText = ({ isOwn, style, ...rest }: BubbleTextProps) => (
  <Text
    selectable
    color={isOwn ? "brandText" : "textPrimary"}
    {...rest}
    style={[styles.text, style]}
  />
);

const styles = StyleSheet.create({
  // A short text and its time share a line; a longer one has the time below its end.
  bubble: {
    maxWidth: "82%",
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "flex-end",
    justifyContent: "flex-end",
    columnGap: space.item,
  },
  own: { alignSelf: "flex-end" },
  theirs: { alignSelf: "flex-start" },
  frame: {
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 18,
    paddingHorizontal: space.row,
    paddingVertical: 7,
  },
  // Beside the note's length its time would read as another length.
  voice: { flexDirection: "column", flexWrap: "nowrap" },
  photo: {
    flexDirection: "column",
    flexWrap: "nowrap",
    gap: 4,
    paddingHorizontal: 3,
    paddingVertical: 3,
  },
  ownTail: { borderBottomRightRadius: 5 },
  theirTail: { borderBottomLeftRadius: 5 },
  // A word longer than the line breaks only where the text may be narrower than it.
  // Growing, it would stretch a phone's bubble to its widest.
  text: { flexShrink: 1, minWidth: 0, maxWidth: "100%", marginRight: "auto" },
});
