import { randomUUID } from "node:crypto";
import type {
  LknpdBindingStatus,
  LknpdBindStartResponse,
  LknpdBindVerifyRequest,
} from "@quorvel/contract";
import { Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import { SMS_CODE } from "../people/smsCodes";
import { requireIdentity } from "./status";

const CODE_LIFE_MS = 10 * 60_000;

/** The link to a person's account at the tax service, and the code that was sent to make it. */
export type Cabinet = {
  boundAt: string | null;
  challenge: { token: string; until: number } | null;
};

const masked = ({ me }: Person) => `+7 ${me.phone.slice(2, 5)} ***-**-${me.phone.slice(-2)}`;

export function cabinetStatus(person: Person): LknpdBindingStatus {
  const { boundAt } = person.cabinet;
  const bound = boundAt !== null;
  return { bound, boundAt, consentGranted: bound, lknpdPhoneMasked: bound ? masked(person) : null };
}

export function sendCabinetCode(person: Person): LknpdBindStartResponse {
  requireIdentity(person);
  if (person.me.npdStatus !== "registered") {
    throw new Refusal(403, "NPD_NOT_REGISTERED", "Сначала подтвердите самозанятость");
  }
  const challenge = { token: randomUUID(), until: Date.now() + CODE_LIFE_MS };
  person.cabinet.challenge = challenge;
  return {
    challengeToken: challenge.token,
    expiresAt: new Date(challenge.until).toISOString(),
    phoneMasked: masked(person),
  };
}

export function bindCabinet(person: Person, body: LknpdBindVerifyRequest): LknpdBindingStatus {
  const { challenge } = person.cabinet;
  if (challenge?.token !== body.challengeToken || challenge.until < Date.now()) {
    throw new Refusal(409, "LKNPD_CODE_EXPIRED", "Код устарел, запросите новый");
  }
  if (body.code !== SMS_CODE) throw new Refusal(422, "LKNPD_CODE_INVALID", "Неверный код");
  person.cabinet = { boundAt: now(), challenge: null };
  return cabinetStatus(person);
}
