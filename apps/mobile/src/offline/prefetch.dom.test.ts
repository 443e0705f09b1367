/*
 * Runs the prefetch hook with no task screen open and checks what reaches the query cache and the
 * media cache. The test is one long story whose steps build on each other: the first load, an
 * invalidation while offline, the return of the network, then invalidations while online. A small
 * server of its own serves the task photos, so a `file:` address shows that a picture was copied
 * to the device.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { act, cleanup, renderHook } from "@testing-library/react";
import { createElement, type PropsWithChildren } from "react";
import { afterAll, afterEach, expect, it, vi } from "vitest";
import { taskDetailsRoot } from "#/api/keys";
import { startWithPhone } from "#/testing/phone";
import { ANNA, IGOR } from "#/testing/sandbox";
import { startTestServer } from "#/testing/server";

const photos = await startTestServer();
photos.answerWith(() => ({ status: 200, body: "picture" }));
const { control, launch, close } = await startWithPhone();

afterEach(cleanup);
afterAll(async () => {
  await close();
  await photos.stop();
});

const addTask = (status: "accepted" | "in_progress" | "disputed", photo: string) =>
  control.addTask({
    customer: ANNA,
    performer: IGOR,
    status,
    fields: { briefPhotosUrls: [`${photos.origin}/${photo}`] },
  });

it("keeps a performer's tasks at hand, and current while no screen shows them", async () => {
  const phone = await launch();
  const { queryClient } = phone;
  const { useActiveTaskCachePrefetch } = await import("./prefetch");
  const { performerTaskQuery } = await import("#/api/tasks");
  const { messagesQuery } = await import("#/api/chatPages");
  const { clearMediaCache, peekCachedMedia } = await import("#/session/mediaCache");
  const { useConnectivity } = await import("#/base/connectivity");

  await phone.signIn(IGOR);
  const { taskId } = await addTask("accepted", "one.jpg");
  const other = await addTask("in_progress", "two.jpg");
  const disputed = await addTask("disputed", "three.jpg");
  const open = await control.addTask({ customer: ANNA });
  await queryClient.fetchQuery(performerTaskQuery(open.taskId));

  // The hook takes its client from the context, so it has to be the same one that the checks below
  // read.
  const wrapper = ({ children }: PropsWithChildren) =>
    createElement(QueryClientProvider, { client: queryClient }, children);
  renderHook(() => useActiveTaskCachePrefetch("performer"), { wrapper });

  // Reads the cache without fetching, so undefined means that nothing has brought the task in.
  const known = (id: string) => queryClient.getQueryData(performerTaskQuery(id).queryKey);
  const texts = () =>
    queryClient
      .getQueryData(messagesQuery(taskId).queryKey)
      ?.pages.flatMap(({ items }) => items)
      .map((message) => (message.messageType === "text" ? message.body : message.messageType));
  await vi.waitFor(() => {
    expect([known(taskId), known(other.taskId), texts()]).not.toContain(undefined);
    expect(peekCachedMedia(`${photos.origin}/one.jpg`)).toMatch(/^file:/);
    expect(peekCachedMedia(`${photos.origin}/two.jpg`)).toMatch(/^file:/);
  }, 10_000);
  // `disputed` is not among the performer statuses that `warmTasks` lets through.
  expect(known(disputed.taskId)).toBeUndefined();

  await control.sendMessage({ taskId, phone: ANNA, body: "Код домофона 12" });
  const chat = { queryKey: messagesQuery(taskId).queryKey };
  const setOnline = (online: boolean) =>
    act(() => useConnectivity.getState().setNetConnected(online));
  setOnline(false);
  await queryClient.invalidateQueries(chat);
  // Offline, `isWorthKeeping` turns the invalidated chat away, and no screen observes it, so
  // nothing fetches it.
  expect(queryClient.isFetching(chat)).toBe(0);

  // The network's return also brings in what went out of date meanwhile.
  setOnline(true);
  // The change of `online` runs `warmTasks` again. An invalidated query is stale whatever its
  // `staleTime`, so the one-page chat is fetched anew.
  await vi.waitFor(() => expect(texts()).toContain("Код домофона 12"));
  await control.sendMessage({ taskId, phone: ANNA, body: "Второй подъезд" });
  // This time the hook's effect has no reason to run: the invalidation itself makes the cache
  // keeper fetch the chat.
  await queryClient.invalidateQueries(chat);
  await vi.waitFor(() => expect(texts()).toContain("Второй подъезд"));

  // A task that changed may have new photos. One that the user only looked at isn't read again.
  await clearMediaCache();
  // Forgets the earlier reading of the open task, which would otherwise fail the last check.
  await control.forgetRequests();
  await queryClient.invalidateQueries({ queryKey: taskDetailsRoot });
  await vi.waitFor(() => expect(peekCachedMedia(`${photos.origin}/one.jpg`)).toMatch(/^file:/));
  const { items } = await control.requests({ path: "/tasks/:id" });
  // The open task was invalidated too, as its key has the same root, but it is in no cached main
  // list, so `isInReach` refuses it.
  expect(items.map(({ path }) => path)).not.toContain(`/tasks/${open.taskId}`);
});
