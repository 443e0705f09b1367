import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import { Text } from "./Text";

type Props = {
  title?: string;
  /** Small print above the content. */
  hint?: string;
  /** Small print below the content. */
  note?: string;
  /** Beside the title, such as a `StateTag`. */
  end?: ReactNode;
  children?: ReactNode;
};

/** One part of a screen with several cards. The title stands above the card, not inside it. */
export function Section({ title, hint, note, end, children }: Props) {
  return (
    <View style={styles.section}>
      {title !== undefined && (
        <View style={styles.head}>
          <Text role="heading" variant="heading" style={styles.title}>
            {title}
          </Text>
          {end}
        </View>
      )}
      {hint ? <SmallPrint text={hint} /> : null}
      {children}
      {note ? <SmallPrint text={note} /> : null}
    </View>
  );
}

const SmallPrint = ({ text }: { text: string }) => (
  <Text variant="label" color="textSecondary">
    {text}
  </Text>
);

const styles = StyleSheet.create({
  section: { gap: space.item },
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.item,
    rowGap: 4,
  },
  title: { flexShrink: 1 },
});
