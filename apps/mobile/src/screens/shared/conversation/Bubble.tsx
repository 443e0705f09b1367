import type { ComponentProps, ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  isOwn: boolean;
  /** The bubble points to its sender. Of several messages in a row only the last one does. */
  hasTail: boolean;
  /** A photo fills its bubble, and large emoji stand without one. */
  holds: "text" | "voice" | "photo" | "emoji";
  children: ReactNode;
};

/** A message in a chat: its content, and then its time. */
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

/** The text of a bubble. The user can copy it. */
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
  // The time stands below: beside a voice note's length it would look like a second length.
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
  // A word that is longer than the line only breaks if the text may shrink. No `flexGrow`: it would
  // stretch every bubble on a phone to its full width.
  text: { flexShrink: 1, minWidth: 0, maxWidth: "100%", marginRight: "auto" },
});
