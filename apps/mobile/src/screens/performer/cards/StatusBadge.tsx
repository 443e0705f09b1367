import { StyleSheet, View } from "react-native";
import { Text } from "../../../ui/kit/Text";
import { radius, space } from "../../../ui/metrics";

type Props = { text: string; look: { bg: string; fg: string } };

/** The state of a task or a payout in a list. */
export const StatusBadge = ({ text, look }: Props) => (
  <View style={[styles.badge, { backgroundColor: look.bg }]}>
    <Text variant="badge" style={{ color: look.fg }}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    alignSelf: "flex-start",
    paddingVertical: 4,
    paddingHorizontal: space.item,
    borderRadius: radius.badge,
  },
});
