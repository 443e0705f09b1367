import { expect, it } from "vitest";
import { expiryOf, formatDate } from "./statusRules";

const DAY_MS = 86_400_000;
const now = Date.parse("2030-01-01T10:00:00Z");

it.each([
  [45, "Истекает через 45 дн."],
  [29.6, "Истекает через 30 дн."],
  [29.4, "Скоро истекает — пройдите проверку заново."],
  [0.6, "Скоро истекает — пройдите проверку заново."],
  [0.4, "Срок проверки истёк — пройдите заново."],
  [-3, "Срок проверки истёк — пройдите заново."],
  [undefined, undefined],
])("%s days before its end a passed check says: %s", (days, text) => {
  const at = new Date(now).toISOString();
  const verification = {
    id: "0b0e2f30-0000-4000-8000-000000000001",
    status: "approved" as const,
    submittedAt: at,
    reviewedAt: at,
    rejectionReasonCode: null,
    rejectionReasonText: null,
  };
  const expiresAt = days === undefined ? null : new Date(now + days * DAY_MS).toISOString();
  const answer = { verification, lastRejection: null, identityVerifiedAt: at, expiresAt };
  expect(expiryOf(answer, now)?.text).toBe(text);
});

it("tells a day as people write it", () => {
  expect(formatDate("2026-12-24T10:00:00Z")).toBe("24 дек. 2026 г.");
  expect(formatDate(null)).toBe("—");
});
