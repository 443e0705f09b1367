/*
 * Checks the request rules for photo keys, photo counts, withdrawals, absent bodies and address
 * precision. The cases sit at the limits, such as two characters against three, so a shifted limit
 * shows up as a failure.
 */
import { describe, expect, it } from "vitest";
import { AddressComponentsSchema } from "./geo";
import { BriefPhotoKeySchema } from "./route";
import { CancelByCustomerRequestSchema, CancelTaskRequestSchema } from "./task-cancel";
import { CompletionPhotoKeySchema } from "./task-photos";
import {
  AcceptTaskRequestSchema,
  ConfirmTaskRequestSchema,
  makeCompleteTaskRequestSchema,
} from "./task-progress";

const ID = "11111111-1111-1111-1111-111111111111";
/**
 * The upper-case extension exercises the pattern's `i` flag.
 */
const resultPhoto = `tasks/${ID}/completion/${ID}.JPG`;
const briefPhoto = `tasks/drafts/${ID}/${ID}.webp`;

it("refuses a photo of the task as a photo of the result, and the reverse", () => {
  expect(CompletionPhotoKeySchema.safeParse(resultPhoto).success).toBe(true);
  expect(CompletionPhotoKeySchema.safeParse(briefPhoto).success).toBe(false);
  expect(BriefPhotoKeySchema.safeParse(briefPhoto).success).toBe(true);
  expect(BriefPhotoKeySchema.safeParse(resultPhoto).success).toBe(false);
});

// Each row gives the minimum, the number sent and the expected first message, where undefined
// means accepted. Six photos satisfy the minimum of 2 but exceed the maximum of 5.
it.each([
  [2, 1, "Для этой категории нужно приложить не менее 2 фото результата"],
  [2, 2, undefined],
  [2, 6, "Можно приложить не более 5 фото"],
  [0, 0, undefined],
])("with a minimum of %s photos, %s are answered %s", (minimum, sent, message) => {
  // One key is repeated, which works because the array limits its length and doesn't require
  // distinct keys.
  const completionPhotos = Array.from({ length: sent }, () => resultPhoto);
  const { error } = makeCompleteTaskRequestSchema(minimum).safeParse({ completionPhotos });
  expect(error?.issues[0]?.message).toBe(message);
});

describe("withdrawals", () => {
  // The last column holds what the schema demands besides the reason code: a customer must always
  // send `reason`, a performer nothing.
  it.each([
    ["performer", CancelTaskRequestSchema, "reason", {}],
    ["customer", CancelByCustomerRequestSchema, "comment", { reason: "manual" }],
  ])("the %s explains another reason in words", (_, schema, field, body) => {
    const path = (changes: object) =>
      schema.safeParse({ ...body, ...changes }).error?.issues.map((issue) => issue.path.join("."));
    expect(path({ reasonCode: "changed_mind" })).toBeUndefined();
    expect(path({ reasonCode: "other" })).toEqual([field]);
    // The comment is trimmed before it is measured: "да" leaves 2 characters, below the minimum of
    // 3, while "нет" leaves exactly 3.
    expect(path({ reasonCode: "other", [field]: "  да  " })).toEqual([field]);
    expect(path({ reasonCode: "other", [field]: " нет " })).toBeUndefined();
  });
});

it("reads an absent body as an empty one", () => {
  for (const schema of [
    AcceptTaskRequestSchema,
    ConfirmTaskRequestSchema,
    CancelTaskRequestSchema,
  ]) {
    expect(schema.parse(undefined)).toEqual({});
  }
});

// Zero is a real precision and must stay distinct from a missing one. A bare `Number()` would turn
// both null and "" into 0.
it.each([
  ["2", 2],
  [0, 0],
  [null, undefined],
  ["", undefined],
  [6, undefined],
  [1.5, undefined],
])("reads a precision of %j as %s", (qcGeo, expected) => {
  const address = {
    kladrId: null,
    fiasId: null,
    regionKladrId: null,
    city: null,
    settlement: null,
    street: null,
    house: null,
    geoLat: 55.7,
    geoLon: 37.6,
    qcGeo,
  };
  expect(AddressComponentsSchema.safeParse(address).data?.qcGeo).toBe(expected);
});
