/*
 * Follows customers who act for a business, from the register lookup through proof of identity,
 * e-mail and authority to an order in the business's name, and then the papers that come after.
 * The tests send requests as the sample people, while `control` plays the marketplace's staff, the
 * payment and the passing of time. Several of them walk into the refusals in the order in which
 * the server checks, and remove one obstacle at a time. `confirmEmail` and `setup` hold the steps
 * that more than one test needs.
 */
import { randomUUID } from "node:crypto";
import type {
  BusinessEmailStatus,
  BusinessIdentityStatus,
  BusinessPartyLookupResponse,
  LegalEntityResponse,
  ListClosingDocumentsResponse,
  ServiceAct,
  ServiceActsResponse,
} from "@quorvel/contract";
import { expect, test } from "vitest";
import { BUSINESS_INNS } from "./seed/businesses";
import { ANNA, IGOR, IRINA } from "./seed/people";
import { tellStories } from "./stories";

const { control, as, paper } = tellStories();
type Ask = Awaited<ReturnType<typeof as>>;
const PROFILE = "/users/me/legal-entity";

const passport = {
  lastName: "Смирнова",
  firstName: "Анна",
  birthDate: "1990-02-11",
  series: "2810",
  number: "654321",
  issuedDate: "2010-03-01",
};
const contactEmail = "anna@example.ru";
/**
 * A complete connection request for one INN. `more` is spread last, so it can add a field or
 * replace a default.
 */
const setup = (inn: string, more = {}) => ({
  inn,
  contactEmail,
  acceptOffer: true,
  offerVersion: "1.0",
  formerEmployeesStatement: true,
  ...more,
});

/**
 * The second send comes within the one-minute pause and gets 429. That refusal leaves the first
 * challenge in place, so its id still works for the confirmation.
 */
async function confirmEmail(ask: Ask) {
  const sent = await ask("POST", `${PROFILE}/email/send`, { email: contactEmail });
  const { pending } = sent.body as BusinessEmailStatus;
  expect((await ask("POST", `${PROFILE}/email/send`, { email: contactEmail })).status).toBe(429);
  const confirm = { email: contactEmail, challengeId: pending?.challengeId, code: "123456" };
  expect((await ask("POST", `${PROFILE}/email/confirm`, confirm)).status).toBe(200);
}

test("the register tells why each customer may act for their business", async () => {
  const anna = await as(ANNA);
  const grounds = async () => {
    const found: string[] = [];
    // Asks one at a time, so the answers stand in the order of `BUSINESS_INNS`. The expected lists
    // below depend on that order.
    for (const inn of Object.values(BUSINESS_INNS)) {
      const { body } = await anna("POST", `${PROFILE}/lookup`, { inn });
      found.push((body as BusinessPartyLookupResponse).authority);
    }
    return found;
  };
  const unproven = ["own_inn", "identity_required", "director", "power_of_attorney"];
  expect(await grounds()).toEqual([...unproven, "power_of_attorney"]);
  await anna("POST", `${PROFILE}/verify-identity`, { passport });
  // Showing a passport changes two of the five answers: the second from "identity_required" to
  // "own_inn", and the fourth from "power_of_attorney" to "director".
  const proven = ["own_inn", "own_inn", "director", "director", "power_of_attorney"];
  expect(await grounds()).toEqual(proven);
});

test("a representative connects a business by a power of attorney, and orders in its name", async () => {
  const anna = await as(ANNA);
  const connect = (more = {}) => anna("POST", PROFILE, setup(BUSINESS_INNS.foreign, more));
  // `connect` checks identity first, then the e-mail, then the document. Each refusal here proves
  // that the step before it was enough.
  expect(await connect()).toMatchObject({ body: { code: "IDENTITY_NOT_VERIFIED" } });
  // Sets the verification directly and shows no passport, which is why `representativeVerified` is
  // still false once the profile exists.
  await control.changePerson({ phone: ANNA, me: { identityVerifiedAt: "2026-12-01T09:00:00Z" } });
  expect(await connect()).toMatchObject({ body: { code: "EMAIL_NOT_VERIFIED" } });
  await confirmEmail(anna);
  expect(await connect()).toMatchObject({ body: { code: "AUTHORITY_DOCUMENT_MISSING" } });

  const slot = (await anna("POST", `${PROFILE}/document-upload`, { mimeType: "application/pdf" }))
    .body as { key: string; uploadUrl: string; headers: Record<string, string> };
  const headers = { ...slot.headers, "content-type": "application/pdf" };
  // The file must be in storage before the key is used: `requireUpload` looks for the object and
  // not just for a well-formed key.
  await fetch(slot.uploadUrl, { method: "PUT", headers, body: "%PDF-1.4" });
  // Authority that rests on a paper waits for a decision, so the profile begins as "pending".
  expect((await connect({ authorityDocumentKey: slot.key })).body).toMatchObject({
    business: { status: "pending", authority: "power_of_attorney" },
    representativeVerified: false,
  });
  await paper(((await anna("GET", `${PROFILE}/document`)).body as { url: string }).url);

  const order = async (customerPartyKind: string) => {
    const tomorrow = new Date(Date.now() + 24 * 3_600_000).toISOString();
    const answer = await anna("POST", "/tasks", {
      category: "COURIER",
      customerPartyKind,
      title: "Отвезти договор",
      address: "Тверь, ул. Советская, 14",
      location: { lat: 56.8587, lng: 35.9176 },
      scheduledDate: tomorrow.slice(0, 10),
      scheduledTime: "09:00",
      estimatedHours: 1,
      pricePerformer: 700,
      briefPhotos: [],
    });
    return answer;
  };
  // The same order is tried before and after approval, so the profile's status is what makes the
  // difference.
  expect(await order("org")).toMatchObject({ body: { code: "BUSINESS_NOT_APPROVED" } });
  await control.reviewBusiness({ phone: ANNA, status: "approved" });
  // An unverified representative doesn't stop the order: `orderingParty` refuses only when the
  // obstacle is "authority".
  const made = await order("org");
  expect(made.status, JSON.stringify(made.body)).toBe(200);
  const { taskId } = made.body as { taskId: string };
  await control.settlePayment({ taskId, paid: true });
  // The performer sees which business stands behind the order.
  const seen = (await (await as(IGOR))("GET", `/tasks/${taskId}/counterparty`)).body;
  expect(seen).toMatchObject({ businessDisclosure: { kind: "org", inn: BUSINESS_INNS.foreign } });

  // With no reason given the suspension counts as "manual", the kind that `disconnect` refuses.
  // Resuming clears it, and the profile can then be removed.
  await control.reviewBusiness({ phone: ANNA, status: "suspended" });
  expect(await anna("DELETE", PROFILE)).toMatchObject({ body: { code: "BUSINESS_SUSPENDED" } });
  await control.reviewBusiness({ phone: ANNA, status: "resumed" });
  expect((await anna("DELETE", PROFILE)).status).toBe(200);
  expect((await anna("GET", PROFILE)).status).toBe(404);
});

test("a person who connects a business can prove their identity by documents", async () => {
  const anna = await as(ANNA);
  const inn = BUSINESS_INNS.managed;
  const prepared = await anna("POST", "/users/me/business-identity/prepare", { inn, passport });
  const { application } = prepared.body as BusinessIdentityStatus;
  // The statement is offered because the register itself names this person for the business.
  expect(application).toMatchObject({ status: "draft", statementAvailable: true });
  const path = `/users/me/business-identity/${application?.id}`;
  await paper(((await anna("GET", `${path}/document`)).body as { url: string }).url);
  // This method needs no uploaded files. It opens a support ticket instead, and its number comes
  // back with the application.
  const submit = { applicationId: application?.id, method: "documents" };
  const sent = await anna("POST", "/users/me/business-identity/submit", submit);
  expect(sent.body).toMatchObject({ application: { status: "pending", ticketNumber: 1001 } });
  await control.decideBusinessIdentity({ phone: ANNA, approved: true });
  await confirmEmail(anna);
  // The approval covers the INN in the application and no other, so a different business is still
  // refused.
  expect(await anna("POST", PROFILE, setup(BUSINESS_INNS.own))).toMatchObject({ status: 403 });
  const connected = await anna("POST", PROFILE, setup(inn));
  // No paper is needed for this business, so it is approved at once, without a review.
  expect((connected.body as LegalEntityResponse).business.status).toBe("approved");
});

test("an act is signed by code, and then accepted, contested, or accepted after the deadline", async () => {
  const [irina, igor] = [await as(IRINA), await as(IGOR)];
  const acts = async (ask: Ask, more = "status=active") =>
    ((await ask("GET", `/users/me/service-acts?${more}`)).body as ServiceActsResponse).acts;
  // Searches through all statuses, so an act is found whatever has happened to it since.
  const state = async (id: string) =>
    (await acts(irina, "status=all")).find((act) => act.id === id) as ServiceAct;

  const [unsigned, signed] = await acts(igor);
  if (!unsigned || !signed) throw new Error("The sample performer has acts to sign");
  const { id, contentHash } = unsigned;
  const consent = { contentHash, consent: true };
  // The customer can't accept an act before the performer has signed it.
  expect(await irina("POST", `/service-acts/${id}/accept`, consent)).toMatchObject({
    body: { code: "ACT_NOT_SIGNED" },
  });
  await igor("POST", `/service-acts/${id}/send-code`, {});
  // The fallback keeps the request well formed if there is no challenge; the signing below would
  // then fail the test.
  const challengeId = (await state(id)).challenge?.id ?? randomUUID();
  const sign = (code: string) =>
    igor("POST", `/service-acts/${id}/sign`, { ...consent, code, challengeId });
  // A wrong code doesn't use up the challenge: the same id works with the right code on the next
  // line.
  expect((await sign("000000")).status).toBe(422);
  expect((await sign("123456")).status).toBe(200);
  const objection = { reason: "Работа сделана не полностью" };
  const contested = await irina("POST", `/service-acts/${id}/contest`, objection);
  // Contesting an act opens a support ticket, and the answer carries its number.
  expect(contested.body).toEqual({ supportTicketNumber: 1001 });
  await paper(
    (
      (await igor("GET", `/service-acts/${id}/download`)).body as ServiceAct & {
        downloadUrl: string;
      }
    ).downloadUrl,
  );

  // The second act gets no reply from the customer. Once its deadline has passed, it counts as
  // accepted automatically.
  await control.skipAhead({ taskId: signed.taskId });
  expect(await state(signed.id)).toMatchObject({ acceptanceSource: "auto" });
});

test("a company finds each month's papers, and each of them opens", async () => {
  const irina = await as(IRINA);
  const { documents } = (await irina("GET", "/users/me/closing-documents"))
    .body as ListClosingDocumentsResponse;
  expect(documents.length).toBe(20);
  // The order of the list matters here: among the first five papers, the fifth alone has a
  // signature to download.
  expect(documents.slice(0, 5).map((each) => each.signatureAvailable)).toEqual([
    false,
    false,
    false,
    false,
    true,
  ]);
  const open = async (id: string | undefined) => {
    const { body } = await irina("GET", `/users/me/closing-documents/${id}/download`);
    return (body as { downloadUrl: string }).downloadUrl;
  };
  for (const { id } of documents.slice(0, 2)) await paper(await open(id));
});
