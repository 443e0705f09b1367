import type { PerformerLocationResponse } from "@quorvel/contract/task-lists";
import { expect, test } from "vitest";
import { performerMapPosition, positionNote } from "./performerPosition";

const NOW = Date.parse("2026-05-01T12:00:00.000Z");
const at = (minutesAgo: number) => ({
  lat: 56.86,
  lng: 35.9,
  accuracyM: null,
  updatedAt: new Date(NOW - minutesAgo * 60_000).toISOString(),
});
const answered = (minutesAgo: number): PerformerLocationResponse => ({
  available: true,
  ageSeconds: minutesAgo * 60,
  ...at(minutesAgo),
});
const refused = (reason: "consent_denied" | "stale"): PerformerLocationResponse => ({
  available: false,
  reason,
});

test.each([
  ["the live one when it is newer", answered(4), at(1), 1, null],
  ["the server's answer when that is newer", answered(1), at(4), 1, null],
  ["the live one when the server's is stale", refused("stale"), at(1), 1, null],
  [
    "none when the performer doesn't share it",
    refused("consent_denied"),
    at(1),
    null,
    /не делится/,
  ],
  ["with its age from five minutes on", answered(5), null, 5, /^Последние данные 5 мин назад/],
  ["until it is two hours old", answered(120), null, 120, /120 мин назад/],
  ["none that is older", answered(121), null, null, /^Ждём геопозицию/],
])("the map shows the performer's position: %s", (_, answer, live, minutesAgo, note) => {
  const fix = performerMapPosition(answer, live, NOW);
  expect(fix?.updatedAt).toBe(minutesAgo === null ? undefined : at(minutesAgo).updatedAt);
  const shown = positionNote(answer, fix, NOW);
  if (note) expect(shown).toMatch(note);
  else expect(shown).toBeNull();
});
