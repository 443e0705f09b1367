import { StyleSheet, View } from "react-native";
import { Tag } from "#/ui/kit/Tag";
import type { TagTone } from "#/ui/kit/tagLooks";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = { label: string; variant?: TagTone; testID?: string };

export const Badge = ({ label, variant = "brand", testID }: Props) => (
  <Tag text={label} tone={variant} testID={testID} />
);

/** A badge as a heading. The line behind it separates what follows. */
export function BadgeHeading({ label, variant }: Pick<Props, "label" | "variant">) {
  const { colors } = useTheme();
  return (
    <View role="heading" style={styles.heading}>
      <View style={[styles.rule, { backgroundColor: colors.border }]} />
      <View style={{ backgroundColor: colors.card, borderRadius: radius.badge }}>
        <Badge label={label} variant={variant} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { minHeight: 24, flexDirection: "row", alignItems: "center" },
  rule: { position: "absolute", left: 0, right: 0, height: StyleSheet.hairlineWidth },
});
