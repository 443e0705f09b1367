/*
 * Keeps a person's application to prove who they are when they act for a business. It is prepared
 * as a draft from a passport and the register, submitted with signed files or by way of support,
 * and then decided or withdrawn. A person has one application at a time, in `business.identity`,
 * and these functions change that object in place. The status guards the order of steps: files and
 * submission need a draft, a decision needs "pending". Approval later lets `connect` accept the
 * INN named in the application.
 */
import { randomUUID } from "node:crypto";
import type {
  BusinessIdentityStatus,
  BusinessIdentityUploadRequest,
  PassportData,
  SubmitBusinessIdentity,
} from "@quorvel/contract";
import { pdfOf } from "../documents/pdf";
import { notFound, Refusal } from "../http/refusal";
import { notify } from "../live/notify";
import { now, type Person } from "../people/person";
import { openTicket } from "../support/tickets";
import { requireOwnPassport } from "../taxes/status";
import type { World } from "../world";
import { fullNameOf, lookUp } from "./registry";

type Application = NonNullable<BusinessIdentityStatus["application"]>;

const MAX_BYTES = { pdf: 10 * 1024 * 1024, sig: 1024 * 1024 };
const MIME_TYPES = { pdf: "application/pdf", sig: "application/octet-stream" };

/**
 * An application alone doesn't verify anyone; it must be approved. With no application, this gives
 * false and null.
 */
export const businessIdentityOf = ({ business: { identity } }: Person): BusinessIdentityStatus => ({
  verified: identity?.status === "approved",
  application: identity,
});

/** The tax service finds the person by their passport. */
export function showPassport(person: Person, passport: PassportData) {
  // Both checks throw before the time is stored, so a passport that fails leaves no trace on the
  // person.
  requireOwnPassport(person, passport);
  if (!person.taxRecord.isFound) {
    throw new Refusal(422, "INN_NOT_FOUND", "Проверьте паспортные данные");
  }
  person.business.passportShownAt = now();
}

export function prepareIdentity(world: World, person: Person, inn: string, passport: PassportData) {
  const { business } = person;
  // A draft, rejected or withdrawn application doesn't block a new one. The new one takes its
  // place under a new id.
  if (business.identity?.status === "pending" || business.identity?.status === "approved") {
    throw new Refusal(409, "BUSINESS_IDENTITY_EXISTS", "Заявка уже есть");
  }
  // Must come before `lookUp`, whose answer about authority can depend on whether a passport was
  // shown.
  showPassport(person, passport);
  const party = lookUp(world, person, inn);
  const { kind, kpp, ogrn, legalAddress, managerName, managerPosition, authority } = party;
  // Copies the names and numbers as they are now, so the statement and the later decision refer to
  // the same data even if the register's answer changes.
  business.identity = {
    id: randomUUID(),
    status: "draft",
    businessInn: inn,
    businessName: party.legalName,
    businessDetails: { kind, kpp, ogrn, legalAddress, managerName, managerPosition },
    accountPhone: person.me.phone,
    fullName: fullNameOf(person),
    personalInn: person.taxRecord.inn,
    method: null,
    submittedAt: null,
    decidedAt: null,
    reason: null,
    ticketId: null,
    ticketNumber: null,
    signatureVerified: false,
    // Only the person whom the register names can sign for the business.
    statementAvailable: authority === "own_inn" || authority === "director",
  };
  return businessIdentityOf(person);
}

/**
 * The id must be that of the current application, so an id from before a new draft gives 404.
 */
function findApplication({ business: { identity } }: Person, id: string): Application {
  if (identity?.id !== id) throw notFound("Заявка не найдена");
  return identity;
}

function draftOf(person: Person, id: string): Application {
  const application = findApplication(person, id);
  if (application.status === "draft") return application;
  throw new Refusal(409, "BUSINESS_IDENTITY_SENT", "Заявка уже отправлена");
}

export function identityUpload(
  { objects }: World,
  person: Person,
  id: string,
  { kind }: BusinessIdentityUploadRequest,
) {
  // Called for its checks alone: nothing can be uploaded once the application has been sent.
  draftOf(person, id);
  // The random part gives each upload its own key, so a second try doesn't overwrite the first.
  // The extension and the size limit both follow `kind`: up to 10 MiB for "pdf" and 1 MiB for
  // "sig".
  const key = `business/${person.me.id}/statement-${randomUUID()}.${kind}`;
  const mimeType = MIME_TYPES[kind];
  const { uploadUrl, uploadHeaders: headers } = objects.presign(key, mimeType, MAX_BYTES[kind]);
  return { key, mimeType, uploadUrl, headers };
}

export function statementUrl({ objects }: World, person: Person, id: string): string | null {
  const { statementAvailable, fullName, personalInn, businessName, businessInn } = findApplication(
    person,
    id,
  );
  // Null means that the register doesn't name this person, so there is no statement for them to
  // sign.
  if (!statementAvailable) return null;
  const title = "Заявление о подтверждении личности";
  const rows: [string, string][] = [
    ["Заявитель", fullName],
    ["Личный ИНН", personalInn],
    ["Организация или ИП", businessName],
    ["ИНН", businessInn],
  ];
  return objects.paper(`business/${id}.pdf`, () =>
    pdfOf({ title, about: "Подпишите УКЭП", sections: [{ title: "Сведения", rows }] }, now()),
  );
}

export function submitIdentityProof(world: World, person: Person, body: SubmitBusinessIdentity) {
  const application = draftOf(person, body.applicationId);
  const { method, pdfKey, signatureKey } = body;
  const isSigned = method === "qualified_signature";
  // The other method leaves this list empty, and `every` is true for an empty list, so no files
  // are asked of it. With a signature, both keys must be given and both objects must exist.
  const uploads = isSigned ? [pdfKey, signatureKey] : [];
  if (!uploads.every((key) => key && world.objects.get(key))) {
    throw new Refusal(422, "MEDIA_UPLOAD_MISSING", "Загрузите заявление и подпись заново");
  }
  // A signed application gets no ticket, so both ticket fields stay null for it.
  const ticket = isSigned
    ? null
    : openTicket(world, person, {
        source: "standard",
        firstMessageKind: "text",
        text: `Подтверждение личности для ${application.businessName}`,
      });
  // Changes the stored object itself, which is why the status returned below already shows the
  // submission.
  Object.assign(application, {
    status: "pending",
    method,
    submittedAt: now(),
    signatureVerified: isSigned,
    ticketId: ticket?.ticketId ?? null,
    ticketNumber: ticket?.publicNumber ?? null,
  });
  return businessIdentityOf(person);
}

export function withdrawIdentity(person: Person, id: string) {
  const application = findApplication(person, id);
  // A decided application can't be withdrawn, and neither can one that was withdrawn before.
  if (application.status !== "draft" && application.status !== "pending") {
    throw new Refusal(409, "BUSINESS_IDENTITY_DECIDED", "По заявке уже есть решение");
  }
  // The application is kept with its new status and not deleted; `prepareIdentity` may then
  // replace it.
  application.status = "withdrawn";
  return businessIdentityOf(person);
}

export type IdentityDecision = { approved: boolean; reason?: string };

export function decideIdentity(
  world: World,
  person: Person,
  { approved, reason }: IdentityDecision,
) {
  const { identity } = person.business;
  // Throws when there is no application as well as when it is still a draft or already decided, so
  // a decision can't be made twice.
  if (identity?.status !== "pending") throw notFound("Nothing waits for a decision");
  const status = approved ? "approved" : "rejected";
  Object.assign(identity, { status, decidedAt: now(), reason: reason ?? null });
  // The event code carries the outcome, for example "business_identity_rejected".
  notify(world, person, {
    eventCode: `business_identity_${status}`,
    category: "verification",
    priority: "high",
    title: approved ? "Личность подтверждена" : "Проверка не пройдена",
    body: identity.businessName,
  });
}
