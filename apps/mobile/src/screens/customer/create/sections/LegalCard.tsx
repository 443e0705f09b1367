import { Children, type ComponentProps, type ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Card } from "#/ui/kit/Card";
import { space } from "#/ui/metrics";
import { InfoBanner } from "#/ui/notices/InfoBanner";

/** The notes that every customer has to be shown, in one unobtrusive card. */
export function LegalCard({ children }: { children: ReactNode }) {
  if (Children.toArray(children).length === 0) return null;
  return <Card style={styles.card}>{children}</Card>;
}

export const LegalNote = (props: Omit<ComponentProps<typeof InfoBanner>, "style">) => (
  <InfoBanner {...props} style={styles.note} />
);

const styles = StyleSheet.create({
  card: { gap: space.block },
  // Inside the card a note needs no box of its own.
  note: {
    paddingVertical: 0,
    paddingHorizontal: 0,
    borderWidth: 0,
    borderLeftWidth: 0,
    backgroundColor: "transparent",
  },
});
