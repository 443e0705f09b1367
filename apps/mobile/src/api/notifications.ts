import {
  type NotificationCategory,
  NotificationsListResponseSchema,
  NotificationsUnreadCountResponseSchema,
} from "@quorvel/contract/notifications";
import { useInfiniteQuery, useQuery } from "@tanstack/react-query";
import { FRESH_MS, POLL_MS } from "./freshness";
import { notificationsListKey, notificationsRoot, notificationsUnreadKey } from "./keys";
import { apiPost } from "./request/client";
import { path, query } from "./request/path";
import { getAs } from "./request/requests";
import { useIsShown } from "./request/screenShown";
import { useAction } from "./request/useAction";

export const useNotificationsUnread = ({ enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({
    queryKey: notificationsUnreadKey,
    queryFn: () =>
      getAs(NotificationsUnreadCountResponseSchema, "/users/me/notifications/unread-count"),
    staleTime: FRESH_MS.news,
    refetchInterval: POLL_MS.usual,
    enabled,
  });

type Filter = { limit?: number; category?: NotificationCategory | undefined };

/** Callers that ask for the same category share one list, whatever their page size. */
export const useNotifications = ({ limit, category }: Filter = {}) =>
  useInfiniteQuery({
    queryKey: notificationsListKey(category),
    queryFn: ({ pageParam }) =>
      getAs(
        NotificationsListResponseSchema,
        `/users/me/notifications${query({ limit, category, cursor: pageParam })}`,
      ),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    staleTime: FRESH_MS.news,
    enabled: useIsShown(),
  });

const markRead = (id: string) => apiPost(path`/users/me/notifications/${id}/read`, {});

export const useMarkNotificationRead = () => useAction(markRead, [notificationsRoot]);

/** Never fails. If some requests do, the lists, read again, still show those as unread. */
export const useMarkNotificationsRead = () =>
  useAction((ids: readonly string[]) => Promise.allSettled(ids.map(markRead)), [notificationsRoot]);

export const useMarkAllNotificationsRead = () =>
  useAction(() => apiPost("/users/me/notifications/read-all", {}), [notificationsRoot]);
