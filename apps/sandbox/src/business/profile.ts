/*
 * Holds the business for which a customer may order: connecting it, checking it again, renewing
 * its authority, reviewing and removing it. The state lives in `person.business.profile`, which is
 * null until `connect` has passed its checks. Most later steps go through `profileOf`, which
 * throws when there is no profile. A profile's status and its suspension are separate, and an
 * order needs an approved status with no suspension. `orderingParty` then copies what the task
 * needs.
 */
import { randomUUID } from "node:crypto";
import type {
  BusinessEmailStatus,
  BusinessIdentityStatus,
  BusinessSuspension,
  CustomerPartyKind,
  LegalEntityResponse,
  SetupLegalEntityRequest,
} from "@quorvel/contract";
import { notFound, Refusal } from "../http/refusal";
import { notify } from "../live/notify";
import { now, type Person } from "../people/person";
import { currentPolicy } from "../policies";
import type { BusinessParty } from "../tasks/task";
import type { World } from "../world";
import { fullNameOf, lookUp, outcomeOf } from "./registry";

/** The data of a customer who acts for a business. */
export type CustomerBusiness = {
  profile: LegalEntityResponse | null;
  email: BusinessEmailStatus;
  identity: BusinessIdentityStatus["application"];
  /** When the customer proved by passport who they are. */
  passportShownAt: string | null;
};

/**
 * Makes the error but doesn't throw it, so each caller writes `throw` and the compiler sees that
 * the path ends there.
 */
const refuse = (code: string, message: string) => new Refusal(409, code, message);

export function profileOf({ business }: Person): LegalEntityResponse {
  if (!business.profile) throw notFound("Профиля бизнеса нет");
  // The copy is shallow: `business` inside it is still the stored object. `recheck`,
  // `renewAuthority` and `reviewBusiness` rely on this when they change it, while
  // `representativeVerified` is worked out anew on each call.
  return {
    ...business.profile,
    representativeVerified:
      business.profile.business.authority !== "power_of_attorney" ||
      business.passportShownAt !== null,
  };
}

function requireIdentity({ me, business: { identity } }: Person, inn: string) {
  // An approved application counts for its own INN, whereas `identityVerifiedAt` on the person
  // counts for any business.
  const isConfirmed = identity?.status === "approved" && identity.businessInn === inn;
  if (me.identityVerifiedAt !== null || isConfirmed) return;
  throw new Refusal(403, "IDENTITY_NOT_VERIFIED", "Сначала подтвердите личность");
}

function requireUpload({ objects }: World, { me }: Person, key: string | undefined) {
  // The key must lie in this person's own folder and the object must exist, so neither another
  // person's document nor an unfinished upload will do.
  if (key?.startsWith(`business/${me.id}/`) && objects.get(key)) return key;
  throw new Refusal(422, "AUTHORITY_DOCUMENT_MISSING", "Загрузите доверенность");
}

export function connect(
  world: World,
  person: Person,
  body: SetupLegalEntityRequest,
): LegalEntityResponse {
  const { business } = person;
  if (business.profile) throw refuse("BUSINESS_ALREADY_CONNECTED", "Бизнес-профиль уже есть");
  requireIdentity(person, body.inn);
  // The customer must have accepted the current offer. A screen opened before a new version came
  // out is refused here.
  if (body.offerVersion !== currentPolicy(world, "customer_offer")?.version) {
    throw refuse("OFFER_VERSION_OUTDATED", "Оферта обновилась. Прочитайте её ещё раз.");
  }
  // The contact address must be exactly the one confirmed by code.
  if (business.email.verifiedEmail !== body.contactEmail) {
    throw refuse("EMAIL_NOT_VERIFIED", "Подтвердите почту кодом из письма");
  }
  const { authority, ...party } = lookUp(world, person, body.inn);
  if (authority === "identity_required") {
    throw refuse("INN_OWNERSHIP_REQUIRED", "Подтвердите ИНН по паспортным данным");
  }
  const isByPaper = authority === "power_of_attorney";
  // The last check that can refuse. The profile is stored after it, so a failed connection leaves
  // none behind.
  const documentKey = isByPaper ? requireUpload(world, person, body.authorityDocumentKey) : null;
  const at = now();
  // When the register confirms the authority, the profile is approved at once. A power of attorney
  // starts as "pending" and waits for `reviewBusiness`.
  business.profile = {
    inn: party.inn,
    legalName: party.legalName,
    kpp: party.kpp,
    legalAddress: party.legalAddress,
    contactEmail: body.contactEmail,
    acceptedOfferAt: at,
    business: {
      applicationId: randomUUID(),
      kind: party.kind,
      ogrn: party.ogrn,
      status: isByPaper ? "pending" : "approved",
      registrySource: "dadata",
      registryCheckedAt: party.registryCheckedAt,
      suspension: null,
      managerName: party.managerName,
      managerPosition: party.managerPosition,
      representativeName: fullNameOf(person),
      authority,
      documentKey,
      rejectionReason: null,
      offerVersion: body.offerVersion,
      formerEmployeesAcceptedAt: at,
    },
  };
  return profileOf(person);
}

/** The customer's profile. Refuses when it isn't the one for which the request was made. */
function applied(person: Person, applicationId: string) {
  const { business } = profileOf(person);
  // Renewing gives the profile a new application id, so a request from a screen loaded before that
  // is refused with 409.
  if (business.applicationId === applicationId) return business;
  throw refuse("BUSINESS_CHANGED", "Бизнес-профиль изменился. Обновите экран.");
}

export function recheck(world: World, person: Person, applicationId: string) {
  const business = applied(person, applicationId);
  const outcome = outcomeOf(world, person, profileOf(person).inn);
  // The attempt is recorded whatever the outcome, but the time of the last good check moves only
  // when the register confirms.
  business.registryAttemptedAt = now();
  if (outcome === "confirmed") business.registryCheckedAt = now();
  return { outcome, business };
}

export function renewAuthority(world: World, person: Person, applicationId: string, key: string) {
  const business = applied(person, applicationId);
  // A suspension for another reason doesn't block a new document; a manual one does.
  if (business.kind !== "org" || business.suspension?.reason === "manual") {
    throw refuse("AUTHORITY_NOT_RENEWABLE", "Сейчас доверенность заменить нельзя");
  }
  // The new values are worked out before they are assigned. So `renewedFromApplicationId` gets the
  // old id, and a missing upload throws with the profile unchanged.
  Object.assign(business, {
    applicationId: randomUUID(),
    renewedFromApplicationId: business.applicationId,
    documentKey: requireUpload(world, person, key),
    authority: "power_of_attorney",
    status: "pending",
  });
  return profileOf(person);
}

export function disconnect(person: Person) {
  // `profileOf` also gives the 404 when there is nothing to disconnect.
  if (profileOf(person).business.suspension?.reason === "manual") {
    throw refuse("BUSINESS_SUSPENDED", "Приостановленный профиль отключить нельзя");
  }
  // The confirmed e-mail and the identity application stay, so they needn't be repeated to connect
  // again.
  person.business.profile = null;
}

export type BusinessReview =
  | { status: "approved" }
  | { status: "rejected"; reason?: string }
  | { status: "suspended"; reason?: BusinessSuspension["reason"]; message?: string }
  | { status: "resumed" };

const NEWS: Record<BusinessReview["status"], string> = {
  approved: "Бизнес-профиль подключён",
  rejected: "Полномочия не подтверждены",
  suspended: "Бизнес-профиль приостановлен",
  resumed: "Бизнес-профиль снова действует",
};

/** A decision about a customer's business by the marketplace's staff or the state registers. */
export function reviewBusiness(world: World, person: Person, review: BusinessReview) {
  const { business } = profileOf(person);
  switch (review.status) {
    case "approved":
      // Leaves a suspension in place: a suspended profile that is approved still can't order until
      // it is resumed.
      Object.assign(business, { status: "approved", rejectionReason: null });
      break;
    case "rejected": {
      const rejectionReason = review.reason ?? "Срок доверенности истёк";
      Object.assign(business, { status: "rejected", rejectionReason });
      break;
    }
    case "suspended": {
      // The default reason matters beyond the text, because "manual" blocks both `disconnect` and
      // `renewAuthority`.
      const { reason = "manual", message = "Проверяем жалобы на заказы" } = review;
      business.suspension = { reason, message, at: now() };
      break;
    }
    case "resumed":
      // The status wasn't touched by the suspension, so the profile returns to what it was, for
      // example "pending".
      business.suspension = null;
  }
  notify(world, person, {
    eventCode: `business_profile_${review.status}`,
    category: "account",
    priority: "high",
    title: NEWS[review.status],
    body: profileOf(person).legalName,
  });
}

/** What keeps a customer from acting for their business; null when nothing does. */
export function obstacle(person: Person): "authority" | "representative" | null {
  // Checked first because `profileOf` would throw, and having no profile is an ordinary answer
  // here.
  if (!person.business.profile) return "authority";
  const { business, representativeVerified } = profileOf(person);
  if (business.status !== "approved" || business.suspension) return "authority";
  return representativeVerified ? null : "representative";
}

/** The business for which a customer orders. The task keeps this copy if the profile changes. */
export function orderingParty(
  person: Person,
  kind: CustomerPartyKind | undefined,
): BusinessParty | null {
  if (kind === undefined || kind === "individual") return null;
  // The obstacle "representative" passes on purpose of the comparison alone: only "authority"
  // makes this null. A null profile and one of another kind then meet the same refusal below.
  const known = obstacle(person) === "authority" ? null : profileOf(person);
  if (known?.business.kind !== kind) {
    throw new Refusal(403, "BUSINESS_NOT_APPROVED", "Бизнес-профиль сейчас не действует");
  }
  const { inn, kpp, legalName: name, legalAddress: address, contactEmail, business } = known;
  const { ogrn, representativeName } = business;
  const common = { inn, ogrn, name, address, contactEmail, representativeName };
  // An "ip" has no KPP in its copy, whatever the profile holds.
  return kind === "ip" ? { ...common, kind, kpp: null } : { ...common, kind, kpp: kpp ?? "" };
}
