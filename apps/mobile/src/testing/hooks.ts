import { QueryClientProvider } from "@tanstack/react-query";
import { act, cleanup, renderHook } from "@testing-library/react";
import { createElement, type ReactNode } from "react";
import { afterAll, afterEach, vi } from "vitest";
import { type Answer, startTestServer } from "./server";

/* For tests of the data hooks. Import the hooks themselves after this, with `await import`. */

const server = await startTestServer();
export const { origin } = server;
vi.stubEnv("EXPO_PUBLIC_API_BASE_URL", `${origin}/api/v1`);

export const { queryClient: cache } = await import("#/api/request/queryClient");
const { queries } = cache.getDefaultOptions();
cache.setDefaultOptions({ ...cache.getDefaultOptions(), queries: { ...queries, retryDelay: 0 } });

afterEach(() => {
  cleanup();
  cache.clear();
});
afterAll(() => server.stop());

type Reply = Answer | ((body: unknown) => Answer | Promise<Answer>);

/** Answers by method and path, such as "GET /tasks/1"; the query is not looked at. */
export function answer(replies: Record<string, Reply>): void {
  server.answerWith(({ method, url, body }) => {
    const reply = replies[`${method} ${url.replace("/api/v1", "").replace(/\?.*/, "")}`];
    if (reply === undefined) return { status: 501, body: { code: "NOT_EXPECTED" } };
    return typeof reply === "function" ? reply(body && JSON.parse(body)) : reply;
  });
}

export const ok = (body: unknown): Answer => ({ status: 200, body });

/** Method and address of every request since the last `answer`. */
export const asked = () =>
  server.seen.map(({ method, url }) => `${method} ${url.replace("/api/v1", "")}`);

const wrapper = ({ children }: { children: ReactNode }) =>
  createElement(QueryClientProvider, { client: cache }, children);

export const render = <T>(hook: () => T) => renderHook(hook, { wrapper }).result;

type Action<Input, Output> = { mutateAsync: (input: Input) => Promise<Output> };

/** Runs a hook's action and waits for what the screen would then show. */
export function run<Input, Output>(hook: () => Action<Input, Output>, input: Input) {
  const { current } = render(hook);
  return act(() => current.mutateAsync(input));
}
