import { NotificationsUnreadCountResponseSchema } from "@quorvel/contract/notifications";
import { useQuery } from "@tanstack/react-query";
import { notificationsUnreadKey } from "./keys";
import { getAs } from "./requests";

export const useNotificationsUnread = ({ enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({
    queryKey: notificationsUnreadKey,
    queryFn: () =>
      getAs(NotificationsUnreadCountResponseSchema, "/users/me/notifications/unread-count"),
    staleTime: 30_000,
    refetchInterval: 60_000,
    enabled,
  });
