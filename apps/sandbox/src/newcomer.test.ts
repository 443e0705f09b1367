import type { IdentityVerificationStatusResponse } from "@quorvel/contract";
import { expect, test } from "vitest";
import { ANNA, TIMUR } from "./seed/people";
import { tellStories } from "./stories";

const { control, as, upload } = tellStories();
type Ask = Awaited<ReturnType<typeof as>>;

const passport = {
  lastName: "Алиев",
  firstName: "Тимур",
  birthDate: "1994-05-17",
  series: "2814",
  number: "123456",
  issuedDate: "2014-06-02",
};
const resolveInn = (ask: Ask, more = {}) =>
  ask("POST", "/users/me/self-employed/resolve-inn", { passport, ...more });

async function sendPhotos(ask: Ask, consentTextVersion = "1.0") {
  const photo = (kind: string) => upload(ask, "/users/me/identity-verification/presign", { kind });
  const body = {
    passportFirstKey: await photo("passport_first"),
    passportSecondKey: await photo("passport_second"),
    selfieWithPassportKey: await photo("selfie_with_passport"),
    cleanSelfieKey: await photo("clean_selfie"),
    consentAccepted: true,
    consentTextVersion,
  };
  return ask("POST", "/users/me/identity-verification/submit", body);
}

test("a newcomer takes the first task after both checks", async () => {
  const timur = await as(TIMUR);
  const { taskId } = await control.addTask({ customer: ANNA });
  const take = () => timur("POST", `/tasks/${taskId}/accept`, {});
  const identity = async () =>
    (await timur("GET", "/users/me/identity-verification"))
      .body as IdentityVerificationStatusResponse;

  expect(await take()).toMatchObject({ status: 403, body: { code: "IDENTITY_NOT_VERIFIED" } });
  expect(await resolveInn(timur)).toMatchObject({ status: 403 });

  await control.publishPolicy({ docType: "pdn_consent", version: "1.1" });
  expect(await sendPhotos(timur)).toMatchObject({ body: { code: "PDN_CONSENT_VERSION_OUTDATED" } });
  expect((await sendPhotos(timur, "1.1")).status).toBe(200);
  expect((await sendPhotos(timur, "1.1")).status).toBe(409);
  await control.reviewIdentity({ phone: TIMUR, status: "rejected", reasonCode: "face_mismatch" });
  expect((await sendPhotos(timur, "1.1")).status).toBe(200);
  expect(await identity()).toMatchObject({
    verification: { status: "pending", rejectionReasonCode: null },
    lastRejection: { rejectionReasonCode: "face_mismatch" },
  });
  await control.reviewIdentity({ phone: TIMUR, status: "approved", daysLeft: 45 });

  expect(await take()).toMatchObject({ status: 403, body: { code: "NPD_NOT_REGISTERED" } });
  expect((await resolveInn(timur)).body).toMatchObject({ isSelfEmployed: true });
  expect((await take()).status).toBe(200);

  await control.reviewIdentity({ phone: TIMUR, status: "re_verification_required" });
  expect(await identity()).toMatchObject({ identityVerifiedAt: null, expiresAt: null });
});

test("the tax service decides how a performer may work", async () => {
  await control.changePerson({ phone: TIMUR, me: { identityVerifiedAt: "2026-12-01T09:00:00Z" } });
  const timur = await as(TIMUR);
  const know = (fields: object) => control.changeTaxRecord({ phone: TIMUR, ...fields });
  const mode = async () => (await timur("GET", "/users/me/performer/work-mode")).body;

  await know({ nameMatches: false });
  expect(await resolveInn(timur)).toMatchObject({
    status: 422,
    body: { code: "PASSPORT_NAME_MISMATCH" },
  });
  await know({ nameMatches: true, isFound: false, selfEmployed: false });
  expect((await resolveInn(timur)).body).toMatchObject({ needsManualInn: true, resolvedInn: null });
  const { inn } = await know({ isFound: true });
  const typed = await timur("POST", "/users/me/self-employed/inn-status", { inn });
  expect(typed.body).toMatchObject({ isSelfEmployed: false });
  await timur("PATCH", "/users/me/performer/work-mode", { mode: "self_employed" });
  expect(await mode()).toMatchObject({ verifiedMode: null, mismatch: true });

  const register = { status: "active", ogrnip: "326690000054321", nameMatches: true };
  const registeredAt = "2026-11-02T09:00:00Z";
  await know({ selfEmployed: true, entrepreneur: { ...register, registeredAt } });
  expect((await resolveInn(timur, { purpose: "ip" })).status).toBe(200);
  const checked = await timur("POST", "/users/me/performer/ip-status", { forceFresh: true });
  expect(checked.body).toMatchObject({ ipStatus: "active", inn, taxKind: "npd" });
  expect(await mode()).toMatchObject({ verifiedMode: "ip_npd", vatRate: "none", mismatch: true });

  await know({ selfEmployed: false });
  await control.checkTaxesAgain({ phone: TIMUR });
  expect(await mode()).toMatchObject({ verifiedMode: "ip", vatRate: null });
  const { taskId } = await control.addTask({ customer: ANNA });
  const take = () => timur("POST", `/tasks/${taskId}/accept`, {});
  expect(await take()).toMatchObject({ body: { code: "IP_DETAILS_REQUIRED" } });
  await timur("PATCH", "/users/me/performer/vat-rate", { vatRate: "none" });
  expect((await take()).status).toBe(200);
});
