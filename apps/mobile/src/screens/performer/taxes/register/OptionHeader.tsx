import { StyleSheet, View } from "react-native";
import type { IconName } from "#/ui/kit/Icon";
import { IconDisc } from "#/ui/kit/IconDisc";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";

/** `tint` has to look like "#1B5E3B": two more digits make it transparent for the icon's ground. */
type Props = { icon: IconName; tint: string; title: string };

export const OptionHeader = ({ icon, tint, title }: Props) => (
  <View style={styles.row}>
    <IconDisc icon={icon} color={tint} ground={`${tint}22`} />
    <Text role="heading" variant="cardTitle" style={styles.title}>
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.row },
  title: { flex: 1 },
});
