/*
 * Checks when the query client reads again by itself, seen through the payouts hook: after the
 * network returns, and after the clock has gone backwards.
 */
import { act, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { answer, ok, render } from "#/testing/hooks";
import { setForeground } from "#/testing/socket";

const { usePayoutsActive } = await import("../payouts");

it("what failed without a network is read once it is back", async () => {
  const connect = (online: boolean) => {
    vi.spyOn(navigator, "onLine", "get").mockReturnValue(online);
    act(() => void window.dispatchEvent(new Event(online ? "online" : "offline")));
  };
  answer({ "GET /payouts/active": "drop" });
  connect(false);
  const payouts = render(usePayoutsActive);
  await waitFor(() => expect(payouts.current.isError).toBe(true));

  answer({ "GET /payouts/active": ok({ items: [] }) });
  connect(true);
  await waitFor(() => expect(payouts.current.data).toEqual({ items: [] }));
});

it("data from before the phone's clock was set back is read anew", async () => {
  answer({ "GET /payouts/active": ok({ items: [] }) });
  const payouts = render(usePayoutsActive);
  await waitFor(() => expect(payouts.current.data).toEqual({ items: [] }));

  // The refusal makes a new reading visible: a 403 isn't retried, so the error shows without
  // further requests.
  answer({ "GET /payouts/active": { status: 403, body: { code: "FORBIDDEN" } } });
  act(() => setForeground(false));
  // An hour back puts the data's dataUpdatedAt in the future. The clock must change before the app
  // returns to the foreground, because that return compares the two.
  const now = Date.now() - 3_600_000;
  vi.spyOn(Date, "now").mockReturnValue(now);
  act(() => setForeground(true));
  await waitFor(() => expect(payouts.current.isError).toBe(true));
});
