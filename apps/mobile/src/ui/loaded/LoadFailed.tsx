import { StyleSheet, View } from "react-native";
import { common } from "#/i18n/ru/common";
import { Button } from "../kit/Button";
import { Text } from "../kit/Text";
import { space } from "../metrics";

type Props = {
  text?: string;
  /** What the user may do about it. */
  hint?: string | undefined;
  onRetry?: () => void;
  isRetrying?: boolean;
  retryLabel?: string;
  /** Marks the retry button. */
  testID?: string;
};

/** Stands in for something that couldn't be loaded. */
export function LoadFailed(props: Props) {
  const { text = common.network_error, hint, onRetry, isRetrying, testID } = props;
  const { retryLabel = common.retry } = props;
  return (
    <View style={styles.column}>
      <Text color="danger" role="alert" style={styles.text}>
        {text}
      </Text>
      {hint && (
        <Text color="textSecondary" style={styles.text}>
          {hint}
        </Text>
      )}
      {onRetry && (
        <Button
          label={retryLabel}
          variant="secondary"
          loading={isRetrying}
          onPress={onRetry}
          testID={testID}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 1, justifyContent: "center", padding: 2 * space.screen, gap: space.block },
  text: { textAlign: "center" },
});
