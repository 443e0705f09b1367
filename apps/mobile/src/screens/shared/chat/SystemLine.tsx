/*
 * Draws a system message as centred text from `systemLabel`, with a retry button below it when the
 * event is a failed check and the caller supplied a handler. The handler is also a prop that
 * `memo` compares, so a new function on each draw of the parent would redraw the line.
 */
import type { SystemMessage } from "@quorvel/contract/chat";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { chat } from "#/i18n/ru/mode/customer/chat";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { systemLabel } from "./systemLabel";

type Props = {
  message: SystemMessage;
  /** Only a performer can take the selfie again. */
  onSelfieRetry: (() => void) | null;
};

/** An event of the task, such as its start, between the messages. */
export const SystemLine = memo(function SystemLine({ message, onSelfieRetry }: Props) {
  const { colors } = useTheme();
  // `&&` yields the handler itself, not a boolean, so the one value both decides whether the
  // button shows and serves as its `onPress`. For other events it is false, and without a handler
  // it is null; React draws nothing for either.
  const canRetry = message.systemEventCode === "task_performer_failed_check" && onSelfieRetry;
  return (
    <View style={styles.line}>
      <Text variant="label" color="textSecondary" style={styles.text}>
        {systemLabel(message)}
      </Text>
      {canRetry && (
        <Touchable
          onPress={canRetry}
          testID="chat-task-system-selfie-retry-cta"
          style={[styles.button, { borderColor: colors.brandPrimary }]}
        >
          <Text variant="secondaryStrong" color="brandPrimary" style={styles.text}>
            {chat.system_events.task_performer_failed_check_cta}
          </Text>
        </Touchable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  line: {
    alignItems: "center",
    gap: space.item,
    paddingHorizontal: 2 * space.screen,
    paddingVertical: space.line,
  },
  text: { textAlign: "center" },
  button: {
    minHeight: size.touch,
    justifyContent: "center",
    paddingHorizontal: space.card,
    paddingVertical: space.item,
    borderWidth: 1,
    borderRadius: radius.control,
  },
});
