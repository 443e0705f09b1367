import { StyleSheet, View } from "react-native";
import { Tag } from "#/ui/kit/Tag";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

const transports: readonly (string | null | undefined)[] = [
  "CARGO_GAZELLE",
  "CARGO_KMU",
  "CARGO_TRUCK",
];

type Props = {
  category: string | null | undefined;
  subcategoryId: string | null | undefined;
  titles?: readonly string[] | undefined;
};

/** The names of a transport task's cargo, on its card in a list. */
export function CargoTitleBadges({ category, subcategoryId, titles = [] }: Props) {
  const { colors } = useTheme();
  const named = titles.filter((title) => title.trim() !== "");
  const isTransport = category === "CARGO" || transports.includes(subcategoryId);
  if (!isTransport || named.length === 0) return null;
  return (
    <View style={styles.row} testID="cargo-title-badges">
      {named.map((title, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two batches may bear the same name
        <Tag key={index} text={title} tone={{ bg: colors.neutralLight, fg: colors.textPrimary }} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", gap: space.line, marginBottom: space.item },
});
