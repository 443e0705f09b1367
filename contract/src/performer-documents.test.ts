/*
 * Tests the rules for sending in a performer's documents, for number plates and for the review of
 * a cargo admission. The clock is fixed around each test because the latest expiry date is counted
 * from today.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { CargoAdmissionReviewRequestSchema } from "./console/cargo";
import {
  PerformerDocumentPresignRequestSchema,
  PerformerDocumentSubmitRequestSchema,
  VehiclePlateSchema,
} from "./performer-documents";

beforeEach(() => {
  // Fifteen years on is 2041-03-01T10:00Z. Midnight on 1 March 2041 lies before that moment and
  // midnight on 2 March after it, which gives the two answers in the table.
  vi.useFakeTimers({ now: new Date("2026-03-01T10:00:00Z") });
});
afterEach(() => {
  vi.useRealTimers();
});

const document = { subcategoryId: "CARGO_GAZELLE", kind: "osago", s3Key: "documents/1.pdf" };

it.each([
  [{}, undefined],
  [{ s3Key: undefined }, "Загрузите документ"],
  [{ s3Key: undefined, sourceDocumentId: "11111111-1111-1111-1111-111111111111" }, undefined],
  [{ validUntil: "2041-03-01" }, undefined],
  [{ validUntil: "2041-03-02" }, "Срок действия слишком далёк — проверьте дату в документе"],
  [{ validUntil: "2027-02-29" }, "Такой даты не существует"],
  [{ validUntil: "01.03.2027" }, "Дата в формате ГГГГ-ММ-ДД"],
])("a document sent with %j is answered %s", (changes, message) => {
  // `changes` is spread last, so `s3Key: undefined` removes the valid key. An accepted document
  // has no `error`, hence the expected undefined.
  const { error } = PerformerDocumentSubmitRequestSchema.safeParse({ ...document, ...changes });
  // Only the first issue is compared, because one bad value may break several rules.
  expect(error?.issues[0]?.message).toBe(message);
});

it("takes a PDF of the insurance policy only", () => {
  const upload = { subcategoryId: "CARGO_GAZELLE", mimeType: "application/pdf" };
  const accepts = (kind: string) =>
    PerformerDocumentPresignRequestSchema.safeParse({ ...upload, kind }).success;
  expect([accepts("osago"), accepts("driver_license")]).toEqual([true, false]);
});

it("accepts a number plate only in Cyrillic letters", () => {
  expect(VehiclePlateSchema.parse(" а123вс69 ")).toBe("А123ВС69");
  // These letters are Latin and merely look like the Cyrillic ones.
  expect(VehiclePlateSchema.safeParse("A123BC69").success).toBe(false);
  expect(VehiclePlateSchema.safeParse("А123ВС6977").success).toBe(false);
});

it("rejects an admission with a reason only", () => {
  const review = { submittedAt: "2026-03-01T09:00:00Z", approved: false };
  // The empty path shows that the refusal belongs to the request as a whole, not to a field.
  expect(CargoAdmissionReviewRequestSchema.safeParse(review).error?.issues).toMatchObject([
    { path: [], message: "Укажите причину отказа" },
  ]);
  expect(CargoAdmissionReviewRequestSchema.safeParse({ ...review, approved: true }).success).toBe(
    true,
  );
});
