/*
 * Checks that a payouts query which failed during an outage is read again by itself once the
 * outage ends. Both cases share one test body and differ only in how the connection is taken away
 * and given back.
 */
import { act, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { answer, ok, render } from "../testing/hooks";

const { readUnanswered } = await import("./queryClient");
const { usePayoutsActive } = await import("./payouts");

/**
 * The getter changes before the event goes out, so a listener that looks at navigator.onLine
 * already finds the new value.
 */
const connectDevice = (online: boolean) => {
  vi.spyOn(navigator, "onLine", "get").mockReturnValue(online);
  window.dispatchEvent(new Event(online ? "online" : "offline"));
};
/** As the application does it once the backend answers again. */
const findBackend = (there: boolean) => there && readUnanswered();

it.each([
  ["a network", connectDevice],
  ["the backend", findBackend],
])("what failed without %s is read once it is back", async (_, change) => {
  const connect = (online: boolean) => act(() => change(online));
  answer({ "GET /payouts/active": "drop" });
  connect(false);
  const payouts = render(usePayoutsActive);
  await waitFor(() => expect(payouts.current.isError).toBe(true));

  answer({ "GET /payouts/active": ok({ items: [] }) });
  connect(true);
  await waitFor(() => expect(payouts.current.data).toEqual({ items: [] }));
});
