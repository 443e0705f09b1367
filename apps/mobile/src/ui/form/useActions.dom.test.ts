/*
 * Checks that `useActions` drops a failure for good once the trace of its action changes.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";

vi.doMock("@react-navigation/native", () => ({ useNavigation: () => ({ isFocused: () => true }) }));
/**
 * `doMock` isn't hoisted and affects only later imports, so the hook is loaded dynamically after
 * it.
 */
const { useActions } = await import("./useActions");

test("a forgotten failure doesn't come back with the server's old state", async () => {
  const { result, rerender } = renderHook(
    ({ code }) =>
      useActions<"ask">(
        () => "A title",
        () => code,
      ),
    { initialProps: { code: "" } },
  );
  await act(async () => result.current.change("ask", () => Promise.reject(new Error())));
  expect(result.current.failure).toMatchObject({ title: "A title" });
  // The user asks for a code on another phone, and then uses it there.
  rerender({ code: "a code" });
  expect(result.current.failure).toBeUndefined();
  // The trace equals the one noted with the failure again, so a failure that was only hidden would
  // reappear here.
  rerender({ code: "" });
  expect(result.current.failure).toBeUndefined();
});
