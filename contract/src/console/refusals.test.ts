import { expect, it } from "vitest";
import type { z } from "zod";
import { AdminCargoAdmissionListQuerySchema } from "./cargo-admissions";
import { ResolveChargebackRequestSchema } from "./chargebacks";
import { DisputePreviewQuerySchema, ResolveDisputeRequestSchema } from "./dispute-resolution";
import { AdminDisputesQueueQuerySchema } from "./disputes";
import { AdminGeoZonePatchRequestSchema } from "./geo-zones";
import { AdminInsurancePoolAdjustBodySchema } from "./insurance-pool";
import { ListAdminPaymentsRequestSchema } from "./payments";
import { ListAdminPayoutsRequestSchema } from "./payouts";
import { AdminPayoutsPauseRequestSchema } from "./payouts-pause";
import { AdminAccountTransferBodySchema } from "./platform-accounts";
import { RiskAdjustRequestSchema } from "./risk";
import { SettlementClosesQuerySchema, UnmatchedEntriesQuerySchema } from "./settlements";
import { ListAdminTasksRequestSchema } from "./tasks";
import { ListAdminVerificationsRequestSchema } from "./verifications";

/** A body's errors: our own by their message, the library's by their code. */
const issuesOf = (schema: z.ZodType, body: object) =>
  schema.safeParse(body).error?.issues.map(({ path, code, message }) => {
    const said = /^(Invalid|Too|Unrecognized)/.test(message) ? code : message;
    return path.length === 0 ? said : `${path.join(".")}: ${said}`;
  }) ?? [];

/** Each case changes some fields of a body that passes. */
function refuses(name: string, schema: z.ZodType, valid: object, cases: [object, ...string[]][]) {
  it.each([[{}], ...cases])(`${name} with %o`, (changes, ...issues) => {
    expect(issuesOf(schema, { ...valid, ...changes })).toEqual(issues);
  });
}

const entry = "2026-03-01T09:00:00.1234567z|11111111-aaaa-1111-1111-111111111111";
const letters = (count: number) => ` ${"я".repeat(count)} `;
const id = "11111111-1111-1111-1111-111111111111";

const NOT_ESTABLISHED =
  "fraudEstablished: Подтвердите установленное участие в схеме/фиктивность задачи и укажите мотивировку не менее 20 символов";
refuses(
  "a chargeback's decision",
  ResolveChargebackRequestSchema,
  {
    decision: "performer_fault",
    fraudEstablished: true,
    fraudOutcome: "fraud_scheme",
    adminComment: letters(20),
  },
  [
    [{ adminComment: letters(19) }, NOT_ESTABLISHED],
    [{ fraudEstablished: false }, NOT_ESTABLISHED],
    [{ adminComment: " " }, "adminComment: Заполните комментарий", NOT_ESTABLISHED],
    [{ fraudOutcome: undefined }, "fraudOutcome: Выберите установленный исход"],
    [{ decision: "platform_absorb", fraudEstablished: undefined, adminComment: "я" }],
    [{ decision: "nobody", fraudOutcome: undefined }, "decision: invalid_value"],
  ],
);

const OUT_OF_BOUNDS = "amountKop: amountKop должен быть в пределах ±10 млрд руб";
refuses(
  "an adjustment of the insurance pool",
  AdminInsurancePoolAdjustBodySchema,
  { amountKop: -1_000_000_000_000, kind: "manual_adjust", comment: letters(10) },
  [
    [{ amountKop: 0 }, "amountKop: amountKop не может быть равен нулю"],
    [{ amountKop: 1.5 }, "amountKop: invalid_type", OUT_OF_BOUNDS],
    [{ amountKop: 1_000_000_000_001 }, OUT_OF_BOUNDS],
    [{ kind: "admin_adjust" }, "kind: invalid_value"],
    [{ comment: letters(9) }, "comment: Комментарий должен содержать не менее 10 символов"],
    [{ comment: letters(501) }, "comment: Комментарий не должен превышать 500 символов"],
  ],
);

refuses(
  "a transfer between accounts",
  AdminAccountTransferBodySchema,
  {
    from: "transit",
    to: "commission",
    amountKop: 100_000_000,
    reason: letters(10),
    idempotencyKey: id,
  },
  [
    [
      { to: "transit", amountKop: 0.5 },
      "amountKop: invalid_type",
      "to: счёт списания и счёт зачисления совпадают",
    ],
    [{ amountKop: 100_000_001 }, "amountKop: too_big"],
  ],
);

refuses("a pause of payouts", AdminPayoutsPauseRequestSchema, { reason: letters(10) }, [
  [
    { reason: letters(9) },
    "reason: Опишите причину минимум 10 символами — это аудиторский след для постмортема",
  ],
  [{ reason: letters(501) }, "reason: Причина не должна превышать 500 символов"],
]);

const NO_SUCH_DAY = "Несуществующая дата";
refuses(
  "a query of settlements",
  SettlementClosesQuerySchema,
  { dateFrom: "2028-02-29", cursor: `2028-02-29|tbank|${"a_-9".repeat(16)}` },
  [
    [{ dateFrom: "2027-02-29" }, `dateFrom: ${NO_SUCH_DAY}`],
    [
      { dateFrom: "2027-2-9" },
      "dateFrom: Ожидается дата в формате YYYY-MM-DD",
      `dateFrom: ${NO_SUCH_DAY}`,
    ],
    [{ cursor: "2027-01-01|moneta|" }],
    [{ cursor: "2027-02-29|moneta" }, `cursor: ${NO_SUCH_DAY}`],
    [{ cursor: "2027-01-01|bank" }, "cursor: invalid_format"],
  ],
);

const NOT_RISING =
  "escalationStepsM: escalationStepsM должен возрастать строго: step[0] < step[1] < step[2]";
const TOO_NEAR =
  "escalationStepsM: escalationStepsM[2] (финальный радиус) должен быть ≥ 5000 м — supply-side floor";
refuses(
  "a change of a zone",
  AdminGeoZonePatchRequestSchema,
  { escalationStepsM: [1000, 3000, 5000], reason: letters(10) },
  [
    [{ escalationStepsM: [1000, 3000, 4000] }, TOO_NEAR],
    [{ escalationStepsM: [3000, 3000, 6000] }, NOT_RISING],
    [
      { escalationStepsM: [6000, 4000, 3000.5] },
      "escalationStepsM.2: invalid_type",
      NOT_RISING,
      TOO_NEAR,
    ],
    [{ escalationStepsM: [1000, 6000] }, "escalationStepsM: too_small", NOT_RISING, TOO_NEAR],
    [{ escalationStepsM: [1000, 3000, 5000, 6000] }, "escalationStepsM: too_big"],
    [{ escalationStepsM: undefined, namePrepositional: null }],
    [
      { escalationStepsM: undefined, code: "TVER" },
      "Хотя бы одно из patchable-полей должно быть передано",
    ],
  ],
);

refuses(
  "a dispute's partial outcome",
  ResolveDisputeRequestSchema,
  { resolution: "resolved_partial", payoutShare: 99, comment: letters(10) },
  [
    [{ payoutShare: 0.5 }, "payoutShare: Доля — целое число", "payoutShare: Минимум 1%"],
    [{ payoutShare: 100 }, "payoutShare: Максимум 99%"],
    [{ payoutShare: undefined }, "payoutShare: invalid_type"],
    [{ comment: letters(9) }, "comment: too_small"],
    [
      { resolution: "resolved_for_performer", comment: letters(9) },
      "comment: Комментарий обязателен, минимум 10 символов",
    ],
    [
      { resolution: "resolved_for_performer", comment: letters(501) },
      "comment: Максимум 500 символов",
    ],
  ],
);

refuses(
  "a preview of an outcome",
  DisputePreviewQuerySchema,
  { resolution: "resolved_partial", payoutShare: "30" },
  [
    [{ payoutShare: undefined }, "payoutShare: payoutShare обязателен при resolved_partial"],
    [
      { resolution: "resolved_for_customer" },
      "payoutShare: payoutShare передавать только при resolved_partial",
    ],
  ],
);

refuses("a change of a risk score", RiskAdjustRequestSchema, { delta: -50, reason: letters(10) }, [
  [{ delta: 0 }, "delta: delta must not be 0"],
  [{ delta: 50.5 }, "delta: invalid_type", "delta: too_big"],
]);

refuses("a search for tasks", ListAdminTasksRequestSchema, { q: letters(3), customerQ: "яя" }, [
  [{ q: letters(2) }, "q: Минимум 3 символа"],
  [{ q: letters(101) }, "q: too_big"],
  [{ performerQ: "я" }, "performerQ: Минимум 2 символа"],
]);

it.each([
  [ListAdminPayoutsRequestSchema, { status: "failed" }],
  [ListAdminPayoutsRequestSchema, { hasReserve: "true" }],
  [ListAdminPaymentsRequestSchema, { "status[]": ["captured", "none"] }],
  [ListAdminTasksRequestSchema, { "status[]": [] }],
  [ListAdminTasksRequestSchema, { limit: "2.5" }],
  [UnmatchedEntriesQuerySchema, { cursor: entry }],
  [AdminDisputesQueueQuerySchema, { offset: "-1" }],
  [DisputePreviewQuerySchema, { resolution: "resolved_partial", payoutShare: "половина" }],
  [AdminCargoAdmissionListQuerySchema, { status: "draft" }],
  [ListAdminVerificationsRequestSchema, { subcategoryId: "A" }],
])("refuses a query with %o (%#)", (schema, query) => {
  expect(schema.safeParse(query).success).toBe(false);
});
