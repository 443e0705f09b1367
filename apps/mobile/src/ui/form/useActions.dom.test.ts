import { act, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";

vi.doMock("@react-navigation/native", () => ({ useNavigation: () => ({ isFocused: () => true }) }));
const { useActions } = await import("./useActions");

test("a failure that was overtaken doesn't come back when things look as they did", async () => {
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
  // Another phone has asked for a code, and then used it.
  rerender({ code: "a code" });
  expect(result.current.failure).toBeUndefined();
  rerender({ code: "" });
  expect(result.current.failure).toBeUndefined();
});
