import { expect, it, vi } from "vitest";
import { noteServerTime, serverNow, serverTimeOf } from "./serverClock";

const now = Date.parse("2026-12-24T10:00:00Z");
const HOUR = 3_600_000;

it.each([
  ["an hour ahead", HOUR, 0],
  ["an hour behind", -HOUR, 0],
  ["two seconds ahead, as far as answers can tell", 2_000, 2_000],
])("a phone whose clock is %s dates by the marketplace's", (_, ahead, left) => {
  vi.spyOn(Date, "now").mockReturnValue(now + ahead);
  noteServerTime(new Date(now).toUTCString());
  expect(serverNow().getTime() - now).toBe(left);
  // A position has the time of the phone's clock, or that of the satellites.
  expect(serverTimeOf(now + ahead).getTime() - now).toBe(left);
  expect(serverTimeOf(now).getTime() - now).toBe(0);
});

it("a cached answer doesn't change the correction, but setting the phone's clock does", () => {
  const off = (ahead: number, said = now) => {
    vi.spyOn(Date, "now").mockReturnValue(now + ahead);
    noteServerTime(new Date(said).toUTCString());
    return serverNow().getTime() - now;
  };
  expect(off(HOUR)).toBe(0);
  expect(off(HOUR, now - 60_000)).toBe(0);
  expect(off(-HOUR)).toBe(0);
});
