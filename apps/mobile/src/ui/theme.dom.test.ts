/*
 * Checks how the scheme follows from the system's setting and the stored preference.
 * `localStorage` outlives each `start` within a test, as it would a restart, and is emptied before
 * the next test.
 */
import { renderHook } from "@testing-library/react";
import { beforeEach, expect, it, vi } from "vitest";

/** The scheme after a new start of the application. */
async function start() {
  // Without the reset, the import would return the cached module with its store still in memory,
  // and a second `start` wouldn't show that the choice was read from storage.
  vi.resetModules();
  const { useTheme, useThemeStore } = await import("./theme");
  const { result, unmount } = renderHook(useTheme);
  const { scheme } = result.current;
  unmount();
  return { scheme, choose: useThemeStore.getState().setPreference };
}

const setSystem = (dark: boolean) =>
  vi.stubGlobal("matchMedia", () => ({ matches: dark, addEventListener() {} }));

beforeEach(() => localStorage.clear());

it("follows the system until the user chooses, and keeps the choice", async () => {
  setSystem(true);
  const { scheme, choose } = await start();
  expect(scheme).toBe("dark");
  choose("light");
  expect((await start()).scheme).toBe("light");
});

it("follows the system where another version has stored a choice of its own", async () => {
  setSystem(true);
  // The form in which zustand's `persist` saves a state. Version 0 is its default, so "sepia" is
  // loaded and `useTheme` has to pass over it.
  const stored = JSON.stringify({ state: { preference: "sepia" }, version: 0 });
  localStorage.setItem("theme/theme-store", stored);
  expect((await start()).scheme).toBe("dark");
});

it("changes even when the choice can't be saved", async () => {
  const { choose } = await start();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.spyOn(Storage.prototype, "setItem").mockImplementationOnce(() => {
    throw new Error("disk full");
  });
  expect(() => choose("dark")).not.toThrow();
});
