/*
 * Checks the fallback of `openInMaps` in a browser: one window opens, with the web page and not
 * the application's link.
 */
import { expect, test, vi } from "vitest";
import { openInMaps } from "./openInMaps";

test("a browser, which can't tell whether there is a maps application, shows the page", async () => {
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  await openInMaps("Тверь, ул. Советская, 14", { lat: 56.8587, lng: 35.9176 });
  expect(open).toHaveBeenCalledOnce();
  const page = new URL(String(open.mock.calls[0]?.[0]));
  expect(page.origin + page.pathname).toBe("https://yandex.ru/maps/");
  // In `pt` the longitude comes first, the reverse of the usual order.
  expect(Object.fromEntries(page.searchParams)).toEqual({
    pt: "35.9176,56.8587",
    z: "17",
    l: "map",
    text: "Тверь, ул. Советская, 14",
  });
});
