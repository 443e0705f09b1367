/*
 * Checks how a performer's answer to a dispute is read, which single message a wrong answer gives,
 * and which photo keys pass. The tables feed the schemas directly, and their messages are compared
 * word for word, so rewording one in the schema breaks a row here.
 */
import { expect, test } from "vitest";
import { PhotoKeySchema, RespondToDisputeRequestSchema } from "./disputes";

/**
 * 24 characters, well over the minimum of 10 for a contest.
 */
const account = "Работа сделана полностью";
const id = "0b7c1a52-93de-4f7a-8c11-2f6d5e4a9b30";
const photo = `disputes/drafts/${id}/${id}.webp`;

test.each([
  ["an offer", { offeredShare: 40 }, { offeredShare: 40, photos: [] }],
  ["an acceptance", { accept: true }, { accept: true, photos: [] }],
  [
    "a contest",
    { accept: false, response: `  ${account} ` },
    { accept: false, response: account, photos: [] },
  ],
  [
    "an offer that also contests",
    { offeredShare: 40, accept: false, response: account },
    { offeredShare: 40, response: account, photos: [] },
  ],
])("the answer to a dispute is read as %s", (_, body, read) => {
  // The parsed value is compared, not the input: `photos` is filled in, spaces around the text are
  // gone, and `accept` is dropped from a body that also makes an offer.
  expect(RespondToDisputeRequestSchema.parse(body)).toEqual(read);
});

test.each([
  ["Доля от 1 до 99%", "offeredShare", { offeredShare: 0 }],
  ["Доля от 1 до 99%", "offeredShare", { offeredShare: 100 }],
  ["Invalid number: must be a multiple of 1", "offeredShare", { offeredShare: 50.5 }],
  ["Опишите свою версию (минимум 10 символов)", "response", { accept: false, response: "нет" }],
  ["Максимум 1000 символов", "response", { accept: false, response: "я".repeat(1001) }],
  [
    "Too big: expected array to have <=5 items",
    "photos",
    { accept: true, photos: Array(6).fill(photo) },
  ],
  ["Invalid input", "", { accept: false }],
])("a wrong answer to a dispute says “%s” on the field “%s”", (message, path, body) => {
  // The whole list is compared, so a second issue would fail the test too. In the last row no
  // variant fits, and the union reports one issue of its own with an empty path, which joins to
  // "".
  const issues = RespondToDisputeRequestSchema.safeParse(body).error?.issues ?? [];
  expect(issues.map((issue) => [issue.path.join("."), issue.message])).toEqual([[path, message]]);
});

// The pattern ignores case, so `.JPG` passes. Its end anchor refuses anything after the extension,
// and its start fixes the folder.
test.each([
  [photo, true],
  [`disputes/drafts/${id}/${id}.JPG`, true],
  [`disputes/drafts/${id}/${id}.gif`, false],
  [`disputes/drafts/${id}/${id}.jpg/../x`, false],
  [`tasks/drafts/${id}/${id}.jpg`, false],
])("the photo key %s", (key, valid) => {
  expect(PhotoKeySchema.safeParse(key).success).toBe(valid);
});
