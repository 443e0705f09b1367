/*
 * Tests the ticket rules that the types alone don't express: what a complaint about a performer
 * must contain, which complaint reason a dispute shows, and which storage and idempotency keys
 * pass. The tables feed plain values to the schemas and compare the issues or the verdict.
 */
import { expect, test } from "vitest";
import {
  CreateSupportTicketRequestSchema,
  pickDisputeComplaintReason,
  SupportIdempotencyKeyHeaderSchema,
} from "./support";
import { SupportPhotoS3KeySchema, SupportVoiceS3KeySchema } from "./support-messages";

const id = "0b7c1a52-93de-4f7a-8c11-2f6d5e4a9b30";
/**
 * Path and message of an expected issue. Where both are missing, the reason comes before the task,
 * because `toEqual` compares order and the schema's refinements run in that order.
 */
const noReason = ["performerComplaintReasonCode", "Укажите причину жалобы"];
const noTask = ["relatedTaskId", "Жалоба на исполнителя привязывается к задаче"];

test.each([
  [{}, []],
  [{ source: "selfie_appeal" }, []],
  [{ source: "performer_complaint" }, [noReason, noTask]],
  [{ source: "performer_complaint", relatedTaskId: id }, [noReason]],
  [{ source: "performer_complaint", performerComplaintReasonCode: "other" }, [noTask]],
  [
    {
      source: "performer_complaint",
      performerComplaintReasonCode: "other",
      relatedTaskId: id,
    },
    [],
  ],
])("a ticket with %j names what a complaint lacks", (subject, missing) => {
  // The message itself is valid, so an issue can come only from the subject under test.
  const ticket = { firstMessageKind: "text", text: "Здравствуйте", ...subject };
  // A successful parse has no `error`, and the fallback turns that into an empty list to compare
  // with `[]`.
  const issues = CreateSupportTicketRequestSchema.safeParse(ticket).error?.issues ?? [];
  expect(issues.map((issue) => [issue.path.join("."), issue.message])).toEqual(missing);
});

test('a dispute shows "wrong_person" before any other reason of the complaint', () => {
  expect(pickDisputeComplaintReason(["other", "wrong_person"])).toBe("wrong_person");
  expect(pickDisputeComplaintReason(["intoxicated", "other"])).toBe("intoxicated");
  expect(pickDisputeComplaintReason([])).toBeNull();
});

// The id has 36 characters with hyphens and 32 without. `slice(1)` therefore tests one too few, 35
// or 31, and replacing "b" by "g" puts in a letter that isn't hexadecimal.
test.each([
  [`support-media/${id}/voice/note_1.m4a`, SupportVoiceS3KeySchema, true],
  [`support-media/${id}/voice/note_1.M4A`, SupportVoiceS3KeySchema, false],
  [`support-media/${id}/photo/note_1.m4a`, SupportVoiceS3KeySchema, false],
  [`support-media/${id.slice(1)}/voice/note_1.m4a`, SupportVoiceS3KeySchema, false],
  [`support-media/${id.toUpperCase()}/photo/a-1.jpeg`, SupportPhotoS3KeySchema, true],
  [`support-media/${id}/photo/a-1.webp`, SupportPhotoS3KeySchema, false],
  [`support-media/${id}/photo/../a.png`, SupportPhotoS3KeySchema, false],
  [id, SupportIdempotencyKeyHeaderSchema, true],
  [id.replaceAll("-", ""), SupportIdempotencyKeyHeaderSchema, true],
  [id.replaceAll("-", "").slice(1), SupportIdempotencyKeyHeaderSchema, false],
  [id.replace("b", "g"), SupportIdempotencyKeyHeaderSchema, false],
])("the key %s", (key, schema, valid) => {
  expect(schema.safeParse(key).success).toBe(valid);
});
