import { act, waitFor } from "@testing-library/react";
import { expect, it } from "vitest";
import { answer, asked, cache, ok, render } from "#/testing/hooks";

const { myTasksKey } = await import("./keys");
const { refresh } = await import("./request/refresh");
const { myTasksQuery, useMyTasks, useTask } = await import("./tasks");

it("reads a list page by page, and sends only filters that narrow it", async () => {
  const pages = ["next +/=", null].map((nextCursor) => ({ items: [], nextCursor }));
  answer({ "GET /tasks/my-active": () => ok(pages.shift()) });
  const filters = { outcome: "all", period: "30d" } as const;
  const tasks = render(() => useMyTasks("history", "performer", { filters }));
  await waitFor(() => expect(tasks.current.hasNextPage).toBe(true));
  await act(() => tasks.current.fetchNextPage());

  const first = "GET /tasks/my-active?filter=history&role=performer&limit=20";
  expect(asked()).toEqual([`${first}&period=30d`, `${first}&cursor=next%20%2B%2F%3D&period=30d`]);
  await waitFor(() => expect(tasks.current.hasNextPage).toBe(false));
  expect(cache.getQueryData(myTasksKey("history", "performer", { period: "30d" }))).toBeDefined();
});

it("sends no request until the task's id is known", async () => {
  answer({});
  const task = render(() => useTask(undefined));
  const { error } = await act(() => task.current.refetch());
  expect(error?.message).toBe("No task id");
  expect(asked()).toEqual([]);
});

it.each([
  ["a list that nobody looks at", true],
  ["a first reading", false],
])("%s doesn't bring back what was before a change", async (_, wasRead) => {
  const list = myTasksQuery("active", "customer");
  const read = () => cache.fetchInfiniteQuery({ ...list, staleTime: 0 });
  const page = (cursor: string) => ok({ items: [], nextCursor: cursor });
  if (wasRead) {
    answer({ "GET /tasks/my-active": page("first") });
    await read();
  }
  let answerLate = (_: ReturnType<typeof ok>) => {};
  const late = new Promise<ReturnType<typeof ok>>((resolve) => {
    answerLate = resolve;
  });
  answer({ "GET /tasks/my-active": () => late });
  const reading = read();
  await waitFor(() => expect(asked()).toHaveLength(1));
  answer({ "GET /tasks/my-active": page("after") });
  refresh(cache, [list.queryKey]);
  answerLate(page("before"));
  await reading;

  const tasks = render(() => useMyTasks("active", "customer"));
  await waitFor(() => expect(tasks.current.data?.pages[0]?.nextCursor).toBe("after"));
});

it("reads once more after a first reading, however much has changed meanwhile", async () => {
  let answerLate = (_: ReturnType<typeof ok>) => {};
  const late = new Promise<ReturnType<typeof ok>>((resolve) => {
    answerLate = resolve;
  });
  answer({ "GET /tasks/my-active": () => late });
  const tasks = render(() => useMyTasks("active", "customer"));
  await waitFor(() => expect(asked()).toHaveLength(1));
  answer({ "GET /tasks/my-active": ok({ items: [], nextCursor: "after" }) });
  for (let change = 0; change < 5; change += 1) refresh(cache, [myTasksKey("active", "customer")]);
  answerLate(ok({ items: [], nextCursor: "before" }));
  await waitFor(() => expect(tasks.current.data?.pages[0]?.nextCursor).toBe("after"));
  await waitFor(() => expect(cache.isFetching()).toBe(0));
  expect(asked()).toHaveLength(1);
});
