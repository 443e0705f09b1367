/*
 * Checks that path encodes or refuses each inserted value, and that query leaves out absent ones.
 */
import { expect, it } from "vitest";
import { path, query } from "./path";

it("keeps text from outside within its own segment", () => {
  expect(path`/tasks/${"a/../b?c#d %2e"}/points/${3}`).toBe(
    "/tasks/a%2F..%2Fb%3Fc%23d%20%252e/points/3",
  );
  // The first three are refused by path's own check; the lone surrogate makes encodeURIComponent
  // throw.
  for (const hostile of ["", ".", "..", "\ud800"]) {
    expect(() => path`/tasks/${hostile}/route`).toThrow();
  }
});

it("writes only the query values that are there", () => {
  // Zero and false are values and stay; only null is dropped.
  expect(query({ city: "Орёл & Ко", cursor: null, limit: 0, mine: false })).toBe(
    "?city=%D0%9E%D1%80%D1%91%D0%BB%20%26%20%D0%9A%D0%BE&limit=0&mine=false",
  );
  expect(query({ cursor: undefined })).toBe("");
});
