/*
 * Feeds the unread count to CountBadge, which shows 10 as "9+".
 */
import type { StyleProp, ViewStyle } from "react-native";
import { useSupportUnreadCount } from "#/api/support";
import { CountBadge } from "./CountBadge";

/** The number of unread answers from support. */
export function SupportBadge({ style }: { style: StyleProp<ViewStyle> }) {
  // Undefined until loaded; CountBadge then draws nothing, so the label is never read out with
  // "undefined".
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
