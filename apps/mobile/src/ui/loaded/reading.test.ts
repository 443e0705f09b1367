/*
 * Checks what becomes of loaded data after different errors, by giving heldData and isOutdated the
 * same hand-made reading. Each row names one of three fates: the data stays, stays but is
 * outdated, or goes.
 */
import { expect, test } from "vitest";
import { ApiError, ForeignAnswerError, NetworkError } from "#/base/errors";
import { heldData, isOutdated } from "./reading";

/**
 * The code has no part in the outcome: isRefused compares only the status, so a 500 with
 * "SCHEMA_MISMATCH" counts like another 500.
 */
const refusal = (status: number, code = "UNKNOWN") => new ApiError(status, code, "x");

test.each([
  ["all is well", null, "stays"],
  ["no answer", new NetworkError(), "is outdated"],
  ["another network's own page", new ForeignAnswerError(), "is outdated"],
  ["a server in trouble", refusal(502), "is outdated"],
  ["an answer in an unknown form", refusal(500, "SCHEMA_MISMATCH"), "is outdated"],
  ["too many questions", refusal(429), "is outdated"],
  ["a session that has to be renewed", refusal(401), "is outdated"],
  ["somebody else's now", refusal(403), "goes"],
  ["not there", refusal(404), "goes"],
  ["taken by another performer", refusal(409, "TASK_ALREADY_ACCEPTED"), "goes"],
  ["taken away", refusal(410, "TASK_CANCELLED_BY_YOU"), "goes"],
  ["no place to search around", refusal(422, "NO_HOME_LOCATION"), "goes"],
])("what was loaded, after %s", (_, error, fate) => {
  const reading = { data: "loaded", error, isFetching: false, refetch: async () => {} };
  expect(heldData(reading)).toBe(fate === "goes" ? undefined : "loaded");
  // Tells "stays" from "is outdated", since heldData gives "loaded" for both.
  expect(isOutdated(reading)).toBe(fate === "is outdated");
  expect(isOutdated({ ...reading, data: undefined })).toBe(false);

  // The flag outweighs the error: even a 403 for the next page leaves the rows in place and brings
  // no warning.
  const nextPage = { ...reading, isFetchNextPageError: true };
  expect([heldData(nextPage), isOutdated(nextPage)]).toEqual(["loaded", false]);
});
