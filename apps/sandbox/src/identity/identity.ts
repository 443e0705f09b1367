/*
 * Keeps a person's identity check, from submission through review to approval, rejection or a
 * demand to verify again. The state is split: `person.identity` holds the current check and the
 * last rejection, while the time of approval is on `person.me`, and `identityStatusOf` joins the
 * two. Submitting and reviewing both start from that joined view, then replace `person.identity`
 * as a whole. A review needs an earlier submission or an approval on the record.
 */
import { randomUUID } from "node:crypto";
import {
  type IdentityVerificationStatus,
  type IdentityVerificationStatusResponse,
  type IdentityVerificationSubmitRequest,
  PDN_CONSENT_CURRENT_VERSION,
  type RejectionReasonCode,
} from "@quorvel/contract";
import { notFound, Refusal } from "../http/refusal";
import { notify } from "../live/notify";
import { changeMe, now, type Person } from "../people/person";
import { currentPolicy } from "../policies";
import type { World } from "../world";

/** A person's identity checks. Their record has the time of the last approval. */
export type Identity = Omit<IdentityVerificationStatusResponse, "identityVerifiedAt">;

const DAY_MS = 24 * 60 * 60_000;
const REJECTION = { rejectionReasonCode: null, rejectionReasonText: null };

/** Customers are checked once, performers every year. */
function expiry({ me }: Person, daysLeft = me.defaultMode === "customer" ? null : 365) {
  // Null means that the approval never expires, and only an omitted `daysLeft` takes the default.
  // With 30, the result is 30 × 86,400,000 ms from now; zero or less gives a time that has already
  // come.
  return daysLeft === null ? null : new Date(Date.now() + daysLeft * DAY_MS).toISOString();
}

/** For sample people whose record has an approval, but who have no submission: makes one up. */
function earlierCheck(person: Person): Identity {
  const { id, identityVerifiedAt: at } = person.me;
  if (at === null) return person.identity;
  return {
    verification: { id, status: "approved", submittedAt: at, reviewedAt: at, ...REJECTION },
    lastRejection: null,
    expiresAt: expiry(person),
  };
}

export function identityStatusOf(person: Person): IdentityVerificationStatusResponse {
  // A stored check wins. The made-up one is only a fallback, and isn't saved by reading it.
  const known = person.identity.verification ? person.identity : earlierCheck(person);
  return { ...known, identityVerifiedAt: person.me.identityVerifiedAt };
}

/**
 * A status that is absent here, such as `rejected`, gives undefined in `submitIdentity` and so
 * leaves the way open for a new submission.
 */
const CLOSED: Partial<Record<IdentityVerificationStatus, string>> = {
  pending: "Заявка уже на проверке",
  under_review: "Заявка уже на проверке",
  approved: "Личность уже подтверждена",
};

export function submitIdentity(
  world: World,
  person: Person,
  body: IdentityVerificationSubmitRequest,
) {
  // All refusals come before the first change, so a refused submission leaves both the consent and
  // the current check as they were.
  const { verification, lastRejection } = identityStatusOf(person);
  const closed = verification && CLOSED[verification.status];
  if (closed) throw new Refusal(409, "IDENTITY_ALREADY_SUBMITTED", closed);

  const version = currentPolicy(world, "pdn_consent")?.version ?? PDN_CONSENT_CURRENT_VERSION;
  if (body.consentTextVersion !== version) {
    throw new Refusal(409, "PDN_CONSENT_VERSION_OUTDATED", "Текст согласия обновился");
  }
  const { passportFirstKey, passportSecondKey, selfieWithPassportKey, cleanSelfieKey } = body;
  if (person.me.defaultMode !== "customer" && cleanSelfieKey === undefined) {
    throw new Refusal(422, "CLEAN_SELFIE_REQUIRED", "Добавьте портрет без паспорта");
  }
  const keys = [passportFirstKey, passportSecondKey, selfieWithPassportKey, cleanSelfieKey];
  // A key has to lie in this person's own folder and also name an object that was really stored.
  // The clean selfie may be undefined here, because customers can leave it out.
  const isTheirs = (key: string) =>
    key.startsWith(`passports/${person.me.id}/`) && world.objects.get(key) !== undefined;
  if (!keys.every((key) => key === undefined || isTheirs(key))) {
    throw new Refusal(403, "PHOTO_KEY_NOT_AUTHORIZED", "Фото не найдены: сделайте их заново");
  }

  const submittedAt = now();
  person.accepted.set("pdn_consent", { version, acceptedAt: submittedAt });
  const submitted = { id: randomUUID(), status: "pending" as const, submittedAt };
  // The last rejection is carried over, so its reason can still be read while the new submission
  // waits.
  person.identity = {
    verification: { ...submitted, reviewedAt: null, ...REJECTION },
    lastRejection,
    expiresAt: null,
  };
  return submitted;
}

export type IdentityReview = {
  status: Exclude<IdentityVerificationStatus, "pending">;
  /** Why it is rejected. */
  reasonCode?: RejectionReasonCode;
  reasonText?: string;
  /** How long an approval holds; a year for performers unless it is given. */
  daysLeft?: number;
};

/**
 * `under_review` has no entry, so `reviewIdentity` has to return before it looks up the news.
 */
const NEWS = {
  approved: ["identity_verification_approved", "Личность подтверждена"],
  rejected: ["identity_verification_rejected", "Проверка личности не пройдена"],
  re_verification_required: ["identity_reverification_required", "Подтвердите личность ещё раз"],
} as const;

/** Decides an identity check, or takes back an earlier approval. */
export function reviewIdentity(
  world: World,
  person: Person,
  { status, reasonCode, reasonText, daysLeft }: IdentityReview,
) {
  const { verification, lastRejection } = identityStatusOf(person);
  if (!verification) throw notFound("Nothing was sent for review");
  // Either the reason fields or `false`. Spreading `false` adds nothing, so for other decisions
  // the nulls of `REJECTION` stay and wipe the reason of an earlier decision.
  const rejection = status === "rejected" && {
    rejectionReasonCode: reasonCode ?? "blurry_passport",
    rejectionReasonText: reasonText ?? null,
  };
  const reviewedAt = status === "under_review" ? null : now();
  person.identity = {
    verification: { ...verification, ...REJECTION, ...rejection, status, reviewedAt },
    lastRejection: rejection
      ? { submittedAt: verification.submittedAt, ...rejection }
      : lastRejection,
    expiresAt: status === "approved" ? expiry(person, daysLeft) : null,
  };
  // Taking a check into review notifies nobody and leaves the time of approval as it was. The
  // other decisions either set that time or clear it.
  if (status === "under_review") return;
  changeMe(person, { identityVerifiedAt: status === "approved" ? reviewedAt : null });
  const [eventCode, title] = NEWS[status];
  const body = "Откройте статус проверки";
  notify(world, person, { eventCode, category: "verification", priority: "high", title, body });
}
