/*
 * Checks how reading the business profile ends for different failures, and how many requests it
 * takes to get there.
 */
import { waitFor } from "@testing-library/react";
import { expect, it } from "vitest";
import { answer, asked, render } from "#/testing/hooks";

const { useBusinessProfile } = await import("./business");

// The number after the body is the count of requests: 2 means one repeat.
it.each([
  ["a missing profile is no failure", 404, {}, 1, { isSuccess: true, data: null }],
  [
    "a proxy's 404 page doesn't mean that the profile is missing",
    404,
    "<html>",
    2,
    { isError: true },
  ],
  ["an overloaded server isn't asked again", 429, {}, 1, { isError: true }],
  ["a server in trouble is asked once more", 500, {}, 2, { isError: true }],
])("%s", async (_, status, body, requests, outcome) => {
  answer({ "GET /users/me/legal-entity": { status, body } });
  const profile = render(() => useBusinessProfile());
  await waitFor(() => expect(profile.current).toMatchObject(outcome));
  // Health checks are left out, since they aren't attempts to read the profile.
  expect(asked().filter((request) => request !== "GET /health")).toHaveLength(requests);
});
