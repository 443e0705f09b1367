/*
 * Fills the free space with a centred error text and, if `onRetry` is given, a button to try
 * again. Without `text` it shows the general network message, so a read that failed for another
 * reason has to bring its own words.
 */
import { StyleSheet, View } from "react-native";
import { common } from "../../i18n/ru/common";
import { Button } from "../kit/Button";
import { Text } from "../kit/Text";
import { space } from "../metrics";

type Props = {
  text?: string;
  onRetry?: () => void;
  /** Of the button. */
  testID?: string;
};

/** In the place of what couldn't be read. */
export function LoadFailed({ text = common.network_error, onRetry, testID }: Props) {
  return (
    <View style={styles.column}>
      <Text color="danger" role="alert" style={styles.text}>
        {text}
      </Text>
      {onRetry && (
        <Button label={common.retry} variant="secondary" onPress={onRetry} testID={testID} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, justifyContent: "center", padding: 2 * space.screen, gap: space.block },
  text: { textAlign: "center" },
});
