/*
 * Checks how texts are chosen and filled in: plural forms, placeholders, lookup by code, and the
 * message for an error. Expected messages come from the text files where possible, so rewording
 * those texts doesn't break the tests.
 */
import { describe, expect, it } from "vitest";
import { ApiError, NetworkError, OfflineQueuedError } from "#/base/errors";
import { apiErrorMessage } from "./apiErrorMessage";
import { codeText } from "./codeText";
import { fill } from "./fill";
import { pluralRu } from "./plural";
import { pluralCount } from "./pluralCount";
import { common } from "./ru/common";
import { errors } from "./ru/errors";
import { status } from "./ru/mode/customer/status";

describe("plural forms", () => {
  const cases: [string, number[]][] = [
    ["one", [1, 21, 101, -1]],
    ["few", [2, 3, 4, 22, 104, -3]],
    ["many", [0, 5, 11, 12, 13, 14, 19, 20, 25, 111, 112, 1.5, 2.5]],
  ];
  it.each(cases)("%s", (form, numbers) => {
    // Collects the numbers that got a wrong form, so a failure names them all at once.
    expect(numbers.filter((n) => pluralRu(n, "one", "few", "many") !== form)).toEqual([]);
  });

  // The two functions differ below zero: -1 is "one" for `pluralRu`, but "many" for `pluralCount`.
  it("writes the number into a counter, whose negative numbers take the last form", () => {
    const forms = { one: "{{count}} one", few: "{{count}} few", many: "{{count}} many" };
    expect([21, 3, 11, -1].map((n) => pluralCount(n, forms))).toEqual([
      "21 one",
      "3 few",
      "11 many",
      "-1 many",
    ]);
  });
});

describe("fill", () => {
  it("puts values in as they are", () => {
    // A value is neither read as a replacement pattern, though it holds `$&`, nor searched for
    // further placeholders. Single braces work too, and `{{c}}` stays because it has no value.
    expect(fill("{{a}} и {b}, {{c}}", { a: "$& {{c}}", b: 2 })).toBe("$& {{c}} и 2, {{c}}");
    expect(fill("Текст", { npd: 6 })).toBe("Текст");
    expect(fill("{{constructor}}", {})).toBe("{{constructor}}");
  });
});

describe("codeText", () => {
  it("misses every code that is no key of the branch itself", () => {
    // Every plain object inherits `constructor`, so a bare property read would return a function
    // here instead of a text.
    expect(codeText(status, "constructor")).toBeUndefined();
    expect(codeText(status, null)).toBeUndefined();
    expect(codeText(common, "avatar_source")).toBeUndefined();
    expect(codeText(common, "retry")).toBe("Повторить");
  });
});

describe("apiErrorMessage", () => {
  const unknown = common.unknown_error;
  // A wait of 0 seconds must not count as a missing one, which becomes 60. The space before each
  // number matters, since "60 сек" also contains "0 сек".
  const cases: [string, unknown, string][] = [
    ["a wait that the server named", new ApiError(429, "RATE_LIMIT", "x", undefined, 0), " 0 сек"],
    ["a wait that it didn't name", new ApiError(429, "RATE_LIMIT", "x"), " 60 сек"],
    ["a known code", new ApiError(200, "SCHEMA_MISMATCH", "x"), errors.SCHEMA_MISMATCH],
    ["an unknown code", new ApiError(409, "TAKEN", "Уже занято"), "Уже занято"],
    ["an inherited name as code", new ApiError(400, "constructor", "Нельзя"), "Нельзя"],
    ["nothing to say", new ApiError(500, "X", "  "), unknown],
    ["no connection", new NetworkError(), errors.NETWORK],
    ["a queued action", new OfflineQueuedError("1"), unknown],
    ["no error at all", "x", unknown],
  ];
  it.each(cases)("%s", (_, failure, text) => {
    // Only a part is compared, because the cases for a wait give just the end of the message.
    expect(apiErrorMessage(failure)).toContain(text);
  });
});
