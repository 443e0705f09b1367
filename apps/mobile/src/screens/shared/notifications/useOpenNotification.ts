/*
 * Connects notifications to navigation: the returned handlers start a mutation that marks unread
 * ones as read, and follow the deep link that the event code and context give in the current mode.
 * The mutation isn't awaited, so the screen changes at once, whatever the server answers.
 */
import type { Notification } from "@quorvel/contract/notifications";
import { useMarkNotificationRead, useMarkNotificationsRead } from "#/api/notifications";
import { navigateToDeepLink } from "#/navigation/linking";
import { mapEventCodeToDeepLink } from "#/push/eventLinks";
import { useCurrentMode } from "#/session/session";
import { isUnread } from "./rows";

/** Marks a notification as read and opens what it is about, without waiting for the server. */
export function useOpenNotification() {
  const mode = useCurrentMode();
  const markRead = useMarkNotificationRead();
  const markSeveralRead = useMarkNotificationsRead();

  const getDeepLink = ({ eventCode, context }: Notification) =>
    mapEventCodeToDeepLink({ ...context, eventCode }, mode);
  const follow = (notification: Notification) => {
    // Null means that nothing can be opened for this event in this mode, so the notification is
    // only marked as read.
    const link = getDeepLink(notification);
    if (link !== null) navigateToDeepLink(link);
  };
  const read = (notification: Notification) => {
    if (isUnread(notification)) markRead.mutate(notification.id);
  };

  return {
    read,
    hasLink: (notification: Notification) => getDeepLink(notification) !== null,
    open(notification: Notification) {
      read(notification);
      follow(notification);
    },
    // Only `items` are marked, so `head` must be among them to count as read too. Their ids go out
    // in one call, and none is made if all were read.
    openGroup(head: Notification, items: readonly Notification[]) {
      const unread = items.filter(isUnread).map(({ id }) => id);
      if (unread.length > 0) markSeveralRead.mutate(unread);
      follow(head);
    },
  };
}
