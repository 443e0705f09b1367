import { expect, it } from "vitest";
import { AdminCargoAdmissionListQuerySchema } from "./cargo-admissions";
import { ChargebackQueueQuerySchema } from "./chargebacks";
import { DisputePreviewQuerySchema, ResolveDisputeRequestSchema } from "./dispute-resolution";
import { AdminDisputesQueueQuerySchema } from "./disputes";
import { ListAdminPayoutsRequestSchema } from "./payouts";
import { AdminPerformerDocumentListQuerySchema } from "./performer-documents";
import { ListReconciliationIssuesQuerySchema } from "./reconciliation";
import { UnmatchedEntriesQuerySchema } from "./settlements";
import { ListAdminTasksRequestSchema } from "./tasks";
import { ListAdminVerificationsRequestSchema } from "./verifications";

const comment = "Работа сделана";
const partial = { resolution: "resolved_partial" };
const entry = "2026-03-01T09:00:00.123456z|11111111-aaaa-1111-1111-111111111111";

it.each([
  [
    ListAdminPayoutsRequestSchema,
    { "status[]": [], q: " ab " },
    { "status[]": [], q: "ab", limit: 20 },
  ],
  [
    ListAdminTasksRequestSchema,
    { "status[]": "draft", limit: "50" },
    { "status[]": "draft", limit: 50 },
  ],
  [ChargebackQueueQuerySchema, { page: "2" }, { status: "pending", limit: 50 }],
  [ListReconciliationIssuesQuerySchema, {}, { limit: 50 }],
  [ListReconciliationIssuesQuerySchema, { unresolved: "false" }, { unresolved: true, limit: 50 }],
  [ListReconciliationIssuesQuerySchema, { unresolved: "" }, { unresolved: false, limit: 50 }],
  [UnmatchedEntriesQuerySchema, { cursor: entry }, { cursor: entry, limit: 50 }],
  [AdminDisputesQueueQuerySchema, { offset: "" }, { limit: 50, offset: 0 }],
  [DisputePreviewQuerySchema, { ...partial, payoutShare: "30" }, { ...partial, payoutShare: 30 }],
  [AdminCargoAdmissionListQuerySchema, {}, { status: "pending", offset: 0, limit: 25 }],
  [AdminPerformerDocumentListQuerySchema, {}, {}],
  [ListAdminVerificationsRequestSchema, {}, { kind: "all", limit: 20 }],
  [
    ResolveDisputeRequestSchema,
    { resolution: "resolved_for_performer", comment, payoutShare: 50 },
    { resolution: "resolved_for_performer", comment, disputeFault: "customer" },
  ],
  [
    ResolveDisputeRequestSchema,
    { ...partial, comment, payoutShare: 50 },
    { ...partial, comment, payoutShare: 50, disputeFault: "none" },
  ],
  [
    ResolveDisputeRequestSchema,
    { resolution: "resolved_for_customer", comment },
    { resolution: "resolved_for_customer", comment, disputeFault: "performer" },
  ],
])("%# reads %o as %o", (schema, query, read) => {
  expect(schema.parse(query)).toEqual(read);
});
