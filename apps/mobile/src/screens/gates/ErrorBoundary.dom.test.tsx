/*
 * Renders a component that throws inside `ErrorBoundary` and checks both results: the heading
 * shown to the user and the call to `crash.report`.
 */
import { render, screen } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { crash } from "#/platform/system/crash";
import { ErrorBoundary } from "./ErrorBoundary";

// `GateScreen` reads the insets, and the real hook throws without a provider above it.
vi.mock("react-native-safe-area-context", () => ({
  useSafeAreaInsets: () => ({ top: 0, bottom: 0 }),
}));
// The library that draws icons can't be loaded outside a bundle.
vi.mock("#/ui/kit/Icon", () => ({ Icon: () => null }));

function Broken(): never {
  throw new Error("no such field");
}

it("shows a message in place of a broken screen, and reports the failure once", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const report = vi.spyOn(crash, "report");
  render(
    <ErrorBoundary>
      <Broken />
    </ErrorBoundary>,
  );
  expect(screen.getByRole("heading").textContent).toBe("Что-то пошло не так");
  // Comparing the whole list of calls makes a second report fail the test too.
  expect(report.mock.calls).toEqual([
    [new Error("no such field"), { componentStack: expect.stringContaining("Broken") }],
  ]);
});
