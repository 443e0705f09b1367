/*
 * Tests the rules of the schemas about people: accounts, identity checks, tax status, business
 * customers and observers. Most cases sit in one table, where `refusals` turns a parse result into
 * a list of strings that is compared with the expected list. The shared samples above the table
 * are valid parts that a case completes or overrides, so that its one change explains the result.
 * The later tests cover what needs more than one line: a fixed clock, converted values and fields
 * that must be refused.
 */
import { describe, expect, test, vi } from "vitest";
import {
  DeleteAccountRequestSchema,
  PerformerCategoriesRequestSchema,
  UpdateMeRequestSchema,
  UpdateUserSettingsRequestSchema,
} from "./account";
import { BusinessEmailSchema } from "./business";
import { SubmitBusinessIdentitySchema } from "./business-identity";
import { ListClosingDocumentsQuerySchema } from "./closing-documents";
import type { Schema } from "./common";
import {
  AdminRejectIdentityRequestSchema,
  AdminSelfieCheckDecisionRequestSchema,
} from "./console/identity";
import { CustomerPartySnapshotSchema, customerNpdPercent } from "./customer-party";
import {
  IdentityPhotoKeySchema,
  IdentityVerificationSubmitRequestSchema,
} from "./identity-verification";
import { ObserverFeedTaskSchema } from "./observer";
import { MyOperatorMeasuresResponseSchema } from "./operator-measures";
import { SelfieCheckKeySchema } from "./selfie-check";
import { PassportDataSchema } from "./shared";
import { InnSchema, LknpdBindVerifyRequestSchema } from "./tax-status";

/** Every refusal as "path: message"; an accepted value gives none. */
function refusals(schema: Schema<unknown>, value: unknown): string[] {
  // `safeParse` returns its issues instead of throwing, so one case can expect several refusals at
  // once.
  const result = schema.safeParse(value);
  // The parts of a path are joined by dots: the second entry of `categories` has the path
  // ["categories", 1] and reads as "categories.1".
  return result.success
    ? []
    : result.error.issues.map((issue) => `${issue.path.join(".")}: ${issue.message}`);
}

// A missing party, undefined or null, counts as a person and gives 4.
test("income from businesses is taxed at 6 percent, from people at 4", () => {
  expect([undefined, null].map((party) => customerNpdPercent(party))).toEqual([4, 4]);
  expect(
    (["individual", "ip", "org"] as const).map((kind) => customerNpdPercent({ kind })),
  ).toEqual([4, 6, 6]);
});

/**
 * Builds a key from a folder, two names of 36 characters (the length of a UUID in text) and an
 * extension. Only the digit and the folder vary, so equal arguments give the same key, which is
 * how a case sends one photo twice.
 */
const photo = (digit: string, folder = "passports") =>
  `${folder}/${digit.repeat(36)}/${"b".repeat(36)}.jpg`;
/**
 * `cleanSelfieKey` is left out for each case to add. `photo("A")` differs from `photo("a")` here
 * only in case and still counts as a fourth photo. `photo("1")` repeats `passportFirstKey`, yet
 * the refusal is reported at `selfieWithPassportKey`.
 */
const photos = {
  passportFirstKey: photo("1"),
  passportSecondKey: photo("2"),
  selfieWithPassportKey: photo("a"),
  consentAccepted: true,
  consentTextVersion: "v3",
};
/**
 * A valid passport whose `birthDate` the date test replaces. The other dates lie before that
 * test's fixed clock, so they add no refusals.
 */
const passport = {
  lastName: "Иванова",
  firstName: "Анна",
  birthDate: "1990-02-28",
  series: "4510",
  number: "123456",
  issuedDate: "2010-03-01",
};
const application = "11111111-1111-1111-1111-111111111111";
/**
 * Long enough to be accepted as a failure's reason, so the cases that use it are refused for their
 * `reasonCode` alone.
 */
const comment = "Лицо не видно целиком";
/**
 * It begins with a colon because the issue concerns the whole object: its path is empty, and
 * nothing stands before the separator.
 */
const EMPTY_PATCH = ": PATCH должен содержать хотя бы одно изменяемое поле";

describe("refusals", () => {
  // Each row holds a title, a schema, a value and the expected refusals; an empty list means that
  // the value is accepted. Padding doesn't count towards a minimum length: "   текст   " has 11
  // characters but 5 once trimmed, below the 10 required. A change of settings to false is still a
  // change, so `{ geoIntegrityConsent: false }` isn't an empty patch, while a field that the
  // schema doesn't know leaves the patch empty.
  test.each<[string, Schema<unknown>, unknown, string[]]>([
    ["an empty change of the record", UpdateMeRequestSchema, {}, [EMPTY_PATCH]],
    ["only unknown fields", UpdateMeRequestSchema, { phone: "+79990000000" }, [EMPTY_PATCH]],
    ["one name", UpdateMeRequestSchema, { lastName: "Ли" }, []],
    ["empty settings", UpdateUserSettingsRequestSchema, {}, [EMPTY_PATCH]],
    ["a withdrawn consent", UpdateUserSettingsRequestSchema, { geoIntegrityConsent: false }, []],
    [
      "a one-letter category",
      PerformerCategoriesRequestSchema,
      { categories: ["CARGO", "C"] },
      ["categories.1: invalid_category_code"],
    ],
    [
      "eleven digits to confirm",
      DeleteAccountRequestSchema,
      { phoneConfirmation: "79990000000" },
      [],
    ],
    [
      "ten digits to confirm",
      DeleteAccountRequestSchema,
      { phoneConfirmation: "9990000000" },
      ["phoneConfirmation: invalid_phone"],
    ],
    [
      "an INN that is one digit off",
      InnSchema,
      "500100732258",
      [": Некорректный ИНН (не сходится контрольная сумма)"],
    ],
    [
      "four different photos",
      IdentityVerificationSubmitRequestSchema,
      { ...photos, cleanSelfieKey: photo("A") },
      [],
    ],
    [
      "a photo sent twice",
      IdentityVerificationSubmitRequestSchema,
      { ...photos, cleanSelfieKey: photo("1") },
      ["selfieWithPassportKey: duplicate_photo_key"],
    ],
    [
      "a selfie among identity photos",
      IdentityPhotoKeySchema,
      photo("1", "passports/selfies"),
      [": invalid_identity_photo_key"],
    ],
    ["a key in capitals", SelfieCheckKeySchema, photo("A", "PASSPORTS/selfies"), []],
    [
      "a rejection for another reason, its text padded",
      AdminRejectIdentityRequestSchema,
      { reasonCode: "other", reasonText: "   текст   " },
      ["reasonText: reasonText обязателен ≥10 символов при reasonCode=other"],
    ],
    [
      "a rejection with a reason of the list",
      AdminRejectIdentityRequestSchema,
      { reasonCode: "expired_doc" },
      [],
    ],
    ["a selfie passed", AdminSelfieCheckDecisionRequestSchema, { verdict: "passed" }, []],
    [
      "a selfie failed without a word",
      AdminSelfieCheckDecisionRequestSchema,
      { verdict: "failed" },
      ["failureReason: failure_reason_required", "reasonCode: reason_code_required"],
    ],
    [
      "a padded comment",
      AdminSelfieCheckDecisionRequestSchema,
      { verdict: "failed", reasonCode: "no_face", failureReason: "  девять б  " },
      ["failureReason: failure_reason_required"],
    ],
    [
      "a failure's reason for a retake",
      AdminSelfieCheckDecisionRequestSchema,
      { verdict: "retake_required", reasonCode: "no_face", failureReason: comment },
      ["reasonCode: reason_code_does_not_match_verdict"],
    ],
    [
      "the server's own reason",
      AdminSelfieCheckDecisionRequestSchema,
      { verdict: "failed", reasonCode: "submit_refused", failureReason: comment },
      ["reasonCode: reason_code_does_not_match_verdict"],
    ],
    [
      "a cabinet code of seven digits",
      LknpdBindVerifyRequestSchema.shape.code,
      "1234567",
      [": Код из SMS — 4–6 цифр"],
    ],
    [
      "a signature without its file",
      SubmitBusinessIdentitySchema,
      {
        applicationId: application,
        method: "qualified_signature",
        pdfKey: "a.pdf",
        signatureKey: "",
      },
      [": Загрузите PDF заявления и откреплённую подпись .sig."],
    ],
    [
      "documents without files",
      SubmitBusinessIdentitySchema,
      { applicationId: application, method: "documents" },
      [],
    ],
  ])("%s", (_case, schema, value, expected) => {
    // The whole list is compared, in order, so an additional refusal fails the case as much as a
    // missing one.
    expect(refusals(schema, value)).toEqual(expected);
  });
});

test("a passport's dates exist and are not after today's UTC day", () => {
  // Half an hour before midnight UTC on a leap day. At UTC+3 it is already 02:30 on 1 March, so a
  // check by local date could let "2024-03-01" through there.
  vi.useFakeTimers({ now: new Date("2024-02-29T23:30:00Z") });
  try {
    const born = (birthDate: string) => refusals(PassportDataSchema, { ...passport, birthDate });
    // Today itself is allowed.
    expect(born("2024-02-29")).toEqual([]);
    // 2023 has no 29 February. The date is refused as impossible, with no second message about the
    // future.
    expect(born("2023-02-29")).toEqual(["birthDate: Некорректная дата"]);
    expect(born("2024-03-01")).toEqual(["birthDate: date_in_future"]);
  } finally {
    // Restores the clock even when an expectation throws; otherwise the tests after this one would
    // run in 2024.
    vi.useRealTimers();
  }
});

// The sole trader is the valid sample: a registration number of 15 digits and no `kpp`. Each
// refused value but the last is a copy of it with a few fields changed.
test("a business customer of a task has the registration number of its kind", () => {
  const ip = {
    kind: "ip",
    inn: "500100732259",
    kpp: null,
    ogrn: "3".repeat(15),
    name: "ИП Иванова",
    address: "Москва",
    contactEmail: "a@example.org",
    representativeName: "Анна Иванова",
  };
  const passes = (value: unknown) => CustomerPartySnapshotSchema.safeParse(value).success;
  expect(passes(ip)).toBe(true);
  expect(passes({ ...ip, kpp: "770701001" })).toBe(false);
  // The copy keeps the trader's INN of 12 digits, while a Russian organisation's has 10. Its `kpp`
  // and its registration number of 13 digits have the lengths of an organisation's.
  expect(passes({ ...ip, kind: "org", kpp: "770701001", ogrn: "1".repeat(13) })).toBe(false);
  // The snapshot describes businesses, so a person is refused here although `customerNpdPercent`
  // knows that kind.
  expect(passes({ kind: "individual" })).toBe(false);
});

test("schemas convert values from forms and URLs", () => {
  expect(BusinessEmailSchema.parse("  Buh@Example.ORG ")).toBe("buh@example.org");
  // The year comes as text, as in a URL, and leaves as a number.
  expect(ListClosingDocumentsQuerySchema.parse({ year: "2025" })).toEqual({ year: 2025 });
  expect(ListClosingDocumentsQuerySchema.safeParse({ month: "13" }).success).toBe(false);
  // A missing `history` is filled with an empty list.
  expect(MyOperatorMeasuresResponseSchema.parse({ items: [] })).toEqual({ items: [], history: [] });
});

test("an observer's task can't contain more than its approximate place", () => {
  const task = {
    taskId: application,
    categoryCode: "CARGO",
    subcategoryCode: null,
    title: "Перевезти шкаф",
    priceTotalKop: 250_000,
    scheduledAt: "2026-01-10",
    displayStatus: "available",
    approximateCoord: { lat: 90, lng: 37.6 },
  };
  const passes = (value: unknown) => ObserverFeedTaskSchema.safeParse(value).success;
  // Latitude 90 is the pole, so this also shows that the limit itself is accepted.
  expect(passes(task)).toBe(true);
  // The coordinates stay valid and only `street` is added. A plain zod object would drop the
  // unknown key and succeed, so this passes only while the nested object is strict.
  expect(passes({ ...task, approximateCoord: { ...task.approximateCoord, street: "Арбат" } })).toBe(
    false,
  );
});
