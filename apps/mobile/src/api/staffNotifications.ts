import {
  type StaffBinding,
  StaffBindingSchema,
  StaffFeedSchema,
} from "@quorvel/contract/staff-notifications";
import { useInfiniteQuery, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useAuthStore } from "#/session/session";
import { POLL_MS } from "./freshness";
import { staffBindingKey, staffFeedKey } from "./keys";
import { apiDelete, apiPost } from "./request/client";
import { path, query } from "./request/path";
import { refresh } from "./request/refresh";
import { getAs } from "./request/requests";
import { useIsShown } from "./request/screenShown";
import { askTwice } from "./request/unanswered";
import { useAction } from "./request/useAction";
import { useSendOnce } from "./request/useSendOnce";

const useUserId = () => useAuthStore(({ user }) => user?.id);

const BINDING = "/users/me/staff-notifications/binding";

/** Whether this account receives the administration console's notifications for staff. */
export function useStaffBinding() {
  const userId = useUserId();
  return useQuery({
    queryKey: staffBindingKey(userId),
    queryFn: () => getAs(StaffBindingSchema, BINDING),
    refetchInterval: POLL_MS.usual,
    enabled: userId !== undefined,
  });
}

export const useStaffFeed = ({ enabled }: { enabled: boolean }) =>
  useInfiniteQuery({
    queryKey: staffFeedKey(useUserId()),
    queryFn: ({ pageParam }) =>
      getAs(StaffFeedSchema, `/users/me/staff-notifications${query({ cursor: pageParam })}`),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    refetchInterval: POLL_MS.staff,
    enabled: useIsShown() && enabled,
  });

/** A code from the console binds the account; null ends the binding. */
export function useChangeStaffBinding() {
  const cache = useQueryClient();
  const userId = useUserId();
  const binding = staffBindingKey(userId);
  const sendOnce = useSendOnce();
  return useMutation({
    mutationFn: (code: string | null) =>
      // A code works once, so after a lost answer a new request would be refused.
      sendOnce(code, (idempotencyKey) =>
        askTwice(() =>
          code === null
            ? apiDelete(BINDING, { idempotencyKey })
            : apiPost(BINDING, { code }, { idempotencyKey }),
        ),
      ),
    onError: () => refresh(cache, [binding]),
    onSuccess: (_, code) => {
      // At once, or the screen would ask for the events of a binding that has ended.
      cache.setQueryData<StaffBinding>(
        binding,
        (known) => known && { ...known, linked: code !== null },
      );
      cache.removeQueries({ queryKey: staffFeedKey(userId) });
      refresh(cache, [binding]);
    },
  });
}

export const useMarkStaffEventRead = () =>
  useAction(
    (id: string) => apiPost(path`/users/me/staff-notifications/${id}/read`, {}),
    [staffFeedKey(useUserId())],
  );
