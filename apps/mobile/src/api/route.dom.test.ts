/*
 * Tests two reads that can fall back on what is already there: the full route, which may start
 * from the cached shown route, and the waybill, which may come from the device. The server's
 * answers are set for each step, and the tests look at the requests made and at the data that the
 * hook ends up with.
 */
import { waitFor } from "@testing-library/react";
import { describe, expect, it, vi } from "vitest";
import { answer, asked, cache, ok, origin, render, run } from "#/testing/hooks";
import type { Answer } from "#/testing/server";

const { useTaskRoute } = await import("./route");
const { useDownloadWaybill } = await import("./waybill");

/**
 * Must equal the key under which the app caches the shown route, or the full route would find
 * nothing to start from.
 */
const SHOWN = ["tasks", "1", "route"];
const summary = { totalPoints: 2, pickupCount: 1, dropoffCount: 1 };

describe("the full route", () => {
  const seen = { summary, points: [{ seq: 1 }] };

  it.each([
    ["starts from the shown route", seen, 10_000, []],
    ["is read when the shown route is old", seen, 90_000, ["GET /tasks/1/route"]],
    [
      "is read when the shown one lacks points",
      { summary, points: [] },
      10_000,
      ["GET /tasks/1/route"],
    ],
  ])("%s", async (_, shown, age, requests) => {
    // The full route takes over this time along with the data, so a route that was old under the
    // shown key is old under the full key, too.
    cache.setQueryData(SHOWN, shown, { updatedAt: Date.now() - age });
    // This answer promises two points and brings none, so reading the full route fails whenever it
    // is tried. An error therefore goes with a request, and points in the data can only come from
    // the cache.
    answer({ "GET /tasks/1/route": ok({ summary, points: [] }) });
    const route = render(() => useTaskRoute("1", { requireFull: true }));
    await waitFor(() => expect(route.current.isFetching).toBe(false));
    expect(asked()).toEqual(requests);
    expect(route.current.data).toEqual(shown.points.length > 0 ? seen : undefined);
    expect(route.current.isError).toBe(requests.length > 0);
  });
});

it("opens the waybill from the device when there is no network", async () => {
  const open = () => run(() => useDownloadWaybill("1"), undefined);
  answer({ "GET /tasks/1/waybill": "drop" });
  await expect(open()).rejects.toThrow("Накладная ещё не сохранена на устройстве.");

  const waybill = {
    edition: 1,
    reason: "accepted",
    generatedAt: "2030-01-01T10:00:00Z",
    pdfSha256: "0".repeat(64),
    downloadUrl: `${origin}/waybill.pdf?signature=1`,
  };
  answer({
    "GET /tasks/1/waybill": ok(waybill),
    "GET /waybill.pdf": { status: 200, body: "%PDF" },
  });
  const opened = await open();
  expect(opened).toEqual({ ...waybill, localUri: expect.stringMatching(/^file:/) });

  answer({ "GET /tasks/1/waybill": "drop" });
  expect(await open()).toEqual(opened);

  // A newer edition replaces the stored one only once its file has loaded.
  const newer = { ...waybill, edition: 2, downloadUrl: `${origin}/newer.pdf` };
  answer({ "GET /tasks/1/waybill": ok(newer), "GET /newer.pdf": "drop" });
  expect(await open()).toEqual(opened);

  // On a very poor network, no answer comes for half a minute.
  let letGo = (_: Answer) => {};
  const held = new Promise<Answer>((resolve) => {
    letGo = resolve;
  });
  answer({ "GET /tasks/1/waybill": () => held });
  // Only the timeouts are faked. Five seconds without an answer must be enough to get the stored
  // waybill.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const [found] = await Promise.all([open(), vi.advanceTimersByTimeAsync(5_000)]);
  vi.useRealTimers();
  expect(found).toEqual(opened);
  // Ends the request that is still held, so that it doesn't outlive the test.
  letGo("drop");
});
