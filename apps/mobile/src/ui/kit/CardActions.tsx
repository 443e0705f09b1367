import { StyleSheet, View } from "react-native";
import { size } from "../metrics";
import type { ColorToken } from "../theme";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type Action = { label: string; color?: ColorToken; onPress: () => void; testID: string };

type Props = {
  actions: readonly Action[];
  /** Names the card for screen readers, where several cards have the same buttons. */
  about?: string;
  /** One of the actions is running. */
  isBusy?: boolean;
};

/** Quiet buttons at the end of a card. */
export const CardActions = ({ actions, about, isBusy = false }: Props) => (
  <View style={[styles.row, isBusy && styles.busy]}>
    {actions.map(({ label, color = "brandPrimary", onPress, testID }) => (
      <Touchable
        key={testID}
        aria-label={about ? `${label}: ${about}` : label}
        aria-busy={isBusy}
        onPress={onPress}
        testID={testID}
        style={styles.action}
      >
        <Text variant="bodyStrong" color={color}>
          {label}
        </Text>
      </Touchable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "flex-end",
    columnGap: 20,
    // The buttons reach into the card's bottom padding.
    marginBottom: -10,
  },
  busy: { opacity: 0.5 },
  action: { flexShrink: 1, minHeight: size.touch, justifyContent: "center" },
});
