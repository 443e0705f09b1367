import { StyleSheet, View } from "react-native";
import { useUnreadCount } from "#/api/chat";
import { Button, type ButtonVariant } from "#/ui/kit/Button";
import { CountBadge } from "#/ui/notices/CountBadge";

type Props = {
  taskId: string;
  label: string;
  onPress: () => void;
  variant?: ButtonVariant;
  /** False for a chat that is over: its unread counter is no longer loaded. */
  enabled?: boolean;
  testID?: string;
};

/** Opens the task's chat, and tells how much is unread there. */
export function ChatButton({
  taskId,
  label,
  onPress,
  variant = "secondary",
  enabled = true,
  testID,
}: Props) {
  const count = useUnreadCount(taskId, { enabled }).data?.count;
  return (
    <View>
      <Button
        label={label}
        variant={variant}
        leadingIcon="message-circle"
        onPress={onPress}
        testID={testID}
      />
      <CountBadge
        count={count}
        accessibilityLabel={`${count} непрочитанных сообщений`}
        style={styles.badge}
        testID={testID && `${testID}-unread-badge`}
      />
    </View>
  );
}

const styles = StyleSheet.create({ badge: { top: -6, right: -6 } });
