/*
 * Proves that a customer owns an e-mail address by sending a code and checking it. `sendEmailCode`
 * stores a pending challenge on the person, and `confirmEmail` must name that same challenge and
 * address. Success replaces the challenge with a verified address.
 */
import { randomUUID } from "node:crypto";
import type { BusinessEmailConfirmRequest, BusinessEmailStatus } from "@quorvel/contract";
import { Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import { SMS_CODE } from "../people/smsCodes";

const CODE_LIFE_MS = 10 * 60_000;
const RESEND_MS = 60_000;

/** The code in the e-mail is the same as in every SMS. */
export function sendEmailCode({ business }: Person, email: string): BusinessEmailStatus {
  const wait = Date.parse(business.email.resendAt ?? "") - Date.now();
  if (wait > 0) {
    // Rounded up, so 12_300 ms gives 13 and a client that waits as told isn't too early.
    const retryAfter = Math.ceil(wait / 1000);
    throw new Refusal(429, "RATE_LIMIT", "Слишком много запросов", { retryAfter });
  }
  const resendAt = new Date(Date.now() + RESEND_MS).toISOString();
  const expiresAt = new Date(Date.now() + CODE_LIFE_MS).toISOString();
  const pending = { email, challengeId: randomUUID(), expiresAt, resendAt };
  // A new challenge replaces the old one, whose id stops working. The address verified earlier
  // stays until the new one is confirmed.
  business.email = { ...business.email, resendAt, pending };
  return business.email;
}

export function confirmEmail(
  { business }: Person,
  { email, challengeId, code }: BusinessEmailConfirmRequest,
): BusinessEmailStatus {
  const { pending } = business.email;
  const isOpen = pending?.challengeId === challengeId && pending.email === email;
  if (!isOpen || Date.parse(pending.expiresAt) < Date.now()) {
    throw new Refusal(409, "EMAIL_CODE_EXPIRED", "Код устарел, запросите новый");
  }
  if (code !== SMS_CODE) throw new Refusal(422, "EMAIL_CODE_INVALID", "Неверный код");
  business.email = { resendAt: null, verifiedEmail: email, verifiedAt: now(), pending: null };
  if (business.profile) business.profile.contactEmail = email;
  return business.email;
}
