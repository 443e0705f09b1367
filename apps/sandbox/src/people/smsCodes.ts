/*
 * Limits how often a sign-in code can be requested and how often it can be mistyped, separately
 * for each phone number. send records the time of a request, and check needs that record: without
 * one, or ten minutes after the latest, it refuses.
 */
import { Refusal } from "../http/refusal";

const SENDS_IN_A_ROW = 5;
const SENDS_WINDOW_MS = 60_000;
const TRIES = 5;
const LIFE_MS = 10 * 60_000;

type Waiting = { sentAt: number[]; wrong: number };

/** Every number gets this code. The sandbox prints it when it starts. */
export const SMS_CODE = "123456";

/** The sign-in codes that wait to be typed. */
export class SmsCodes {
  private waiting = new Map<string, Waiting>();

  send(phone: string) {
    if (!phone.startsWith("+79")) {
      throw new Refusal(400, "PHONE_INVALID", "На этот номер нельзя отправить СМС");
    }
    const now = Date.now();
    const recent = (this.waiting.get(phone)?.sentAt ?? []).filter(
      (sent) => now - sent < SENDS_WINDOW_MS,
    );
    // Times are kept oldest first, so the first one decides when a place frees up. If it is 45
    // seconds old, retryAfter is 15.
    const [oldest] = recent;
    if (oldest !== undefined && recent.length >= SENDS_IN_A_ROW) {
      throw new Refusal(429, "RATE_LIMIT", "Слишком много запросов", {
        retryAfter: Math.ceil((oldest + SENDS_WINDOW_MS - now) / 1000),
      });
    }
    // A new request also clears the wrong tries. A refused one never gets here, so it doesn't
    // prolong the wait.
    this.waiting.set(phone, { sentAt: [...recent, now], wrong: 0 });
  }

  check(phone: string, code: string) {
    const waiting = this.waiting.get(phone);
    const sent = waiting?.sentAt.at(-1) ?? 0;
    if (!waiting || Date.now() - sent > LIFE_MS) {
      throw new Refusal(401, "UNAUTHORIZED", "Код устарел, запросите новый");
    }
    // This comes before the comparison, so after five wrong tries even the right code is refused.
    if (waiting.wrong >= TRIES) {
      throw new Refusal(429, "OTP_LIMIT", "Слишком много попыток");
    }
    if (code !== SMS_CODE) {
      waiting.wrong += 1;
      throw new Refusal(401, "UNAUTHORIZED", "Неверный код");
    }
  }
}
