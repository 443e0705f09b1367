import type { StyleProp, ViewStyle } from "react-native";
import { useSupportUnreadCount } from "#/api/support";
import { CountBadge } from "./CountBadge";

/** The answers of support that nobody has read yet. */
export function SupportBadge({ style }: { style: StyleProp<ViewStyle> }) {
  const unread = useSupportUnreadCount().data?.count;
  return (
    <CountBadge
      count={unread}
      accessibilityLabel={`непрочитанных: ${unread}`}
      largest={9}
      style={style}
      testID="support-help-badge"
    />
  );
}
