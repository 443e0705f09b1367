/*
 * Checks the note shown in place of a missing position, for an unanswered request and for each
 * reason used here.
 */
import { expect, it } from "vitest";
import { positionNote } from "./performerFix";

const without = (reason: "consent_denied" | "never_shared" | "stale") =>
  ({ available: false, reason }) as const;

it.each([
  ["the server hasn't answered yet", undefined, "Ждём геопозицию"],
  ["the performer hasn't opened the task yet", without("never_shared"), "Ждём геопозицию"],
  ["the position is old", without("stale"), "давно не присылало"],
  ["the performer refuses", without("consent_denied"), "не делится геопозицией"],
])("says why a performer isn't on the map: %s", (_, asked, note) => {
  // Without a fix no age is worked out, so the time 0 has no effect.
  expect(positionNote(null, asked, 0)).toContain(note);
});
