import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { CreatePricingRuleRequestSchema, ListPricingRulesQuerySchema } from "./pricing";

beforeEach(() => void vi.useFakeTimers({ now: new Date("2026-03-01T12:00:00Z") }));
afterEach(() => void vi.useRealTimers());

const rates = { appliesTo: "customer", thresholdKop: null, rateHighBps: 1200, rateLowBps: null };
const forAll = { scopeType: "default", ...rates };
const forArea = { scopeType: "area", scopeArea: "Тверь", ...rates };
const forUser = {
  scopeType: "user",
  scopeUserId: "11111111-1111-1111-1111-111111111111",
  ...rates,
};

const issuesOf = (body: object) =>
  CreatePricingRuleRequestSchema.safeParse(body).error?.issues.map(
    (issue) => `${issue.path.join(".")}: ${issue.message}`,
  ) ?? [];

it.each([
  { ...forAll, validFrom: "2026-03-01T12:59:00Z" },
  { ...forAll, thresholdKop: 500_000, rateLowBps: 0 },
  forArea,
  { ...forArea, validUntil: "2026-03-01T12:00:01Z" },
  { ...forUser, maxUses: 3 },
  { ...forUser, validUntil: "2026-03-31T12:00:00Z" },
  { ...forUser, validFrom: "2026-05-01T00:00:00Z", validUntil: "2026-05-31T00:00:00Z" },
])("accepts the rule %o", (rule) => {
  expect(issuesOf(rule)).toEqual([]);
});

it.each([
  [
    {
      ...forAll,
      validUntil: "2026-04-01T00:00:00Z",
      maxUses: 1,
      validFrom: "2026-03-01T13:01:00Z",
    },
    [
      "validUntil: default-правило не может иметь срок действия",
      "maxUses: default-правило не может иметь лимит использований",
      "validFrom: default-правило не может иметь validFrom более чем на 1 час в будущем (защита от отключения приёма заказов)",
    ],
  ],
  [
    { ...forArea, validUntil: "2026-03-01T12:00:00Z", maxUses: 1 },
    [
      "maxUses: area-правило не может иметь maxUses (только user)",
      "validUntil: validUntil area-правила должен быть в будущем",
    ],
  ],
  [forUser, ["validUntil: user-правило должно иметь либо validUntil, либо maxUses (или оба)"]],
  [
    { ...forUser, validFrom: "2026-03-05T00:00:00Z", validUntil: "2026-03-04T00:00:00Z" },
    ["validUntil: validUntil должен быть позже validFrom"],
  ],
  [
    { ...forUser, validUntil: "2026-03-31T12:00:01Z" },
    ["validUntil: user-правило не может действовать более 30 дней"],
  ],
  [
    { ...forAll, thresholdKop: 500_000, rateHighBps: 1250 },
    [
      "rateHighBps: ставка должна быть кратно 100 (целые проценты)",
      "rateLowBps: thresholdKop и rateLowBps должны быть заданы вместе или оба null",
    ],
  ],
])("refuses the rule %o", (rule, issues) => {
  expect(issuesOf(rule)).toEqual(issues);
});

it("gives only one error for a malformed time", () => {
  expect(issuesOf({ ...forUser, validUntil: "завтра" })).toHaveLength(1);
  expect(issuesOf({ ...forAll, validFrom: "завтра" })).toHaveLength(1);
});

it("reads the rules' query from URL text", () => {
  const read = (query: object) => ListPricingRulesQuerySchema.safeParse(query);
  expect(read({ limit: "20", isActive: "false" }).data).toEqual({
    limit: 20,
    offset: 0,
    isActive: false,
  });
  expect(read({ limit: "500" }).success).toBe(false);
  expect(read({ isActive: "0" }).success).toBe(false);
});
