/*
 * Checks that loadNextPage tries again when an invalidation cancels its fetch, using the real
 * notifications hook against a prepared answer.
 */
import { act, waitFor } from "@testing-library/react";
import { expect, it } from "vitest";
import { answer, cache, ok, render } from "#/testing/hooks";

const { useNotifications } = await import("../notifications");
const { loadNextPage } = await import("./loadNextPage");
const { notificationsRoot } = await import("../keys");

it("loads the next page, though live news cancels the first request for it", async () => {
  const page = ok({ items: [], nextCursor: "more" });
  answer({ "GET /users/me/notifications": page });
  const list = render(() => useNotifications());
  await waitFor(() => expect(list.current.hasNextPage).toBe(true));

  await act(async () => {
    const loaded = loadNextPage(list.current);
    // Invalidating restarts the list's running fetch, so the first try ends with still one page
    // held, and loadNextPage must go round its loop again.
    await cache.invalidateQueries({ queryKey: notificationsRoot });
    await loaded;
  });
  expect(list.current.data?.pages).toHaveLength(2);
});
