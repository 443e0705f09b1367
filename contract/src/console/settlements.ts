import { z } from "zod";
import { DATE_RE, dateTime, isCalendarDate, text, uuid } from "../common";
import { pageLimit } from "./common";

/** The daily closes of the platform's accounts with its payment providers, and their statements. */

export const SettlementProviderSchema = z.enum(["tbank", "moneta"]);
export type SettlementProvider = z.infer<typeof SettlementProviderSchema>;

export const SettlementCloseStatusSchema = z.enum(["ok", "mismatch", "no_data", "fetch_failed"]);
export type SettlementCloseStatus = z.infer<typeof SettlementCloseStatusSchema>;

export const StatementDirectionSchema = z.enum(["in", "out"]);
export type StatementDirection = z.infer<typeof StatementDirectionSchema>;

const NO_SUCH_DAY = "Несуществующая дата";
const businessDate = () =>
  z
    .string()
    .regex(DATE_RE, "Ожидается дата в формате YYYY-MM-DD")
    .refine(isCalendarDate, NO_SUCH_DAY);

/** "2026-03-01|tbank", with or without a third part. */
export const SettlementCloseCursorSchema = z
  .string()
  .regex(/^\d{4}-\d{2}-\d{2}\|(tbank|moneta)(\|[\w-]{0,64})?$/)
  .refine((cursor) => isCalendarDate(cursor.slice(0, 10)), NO_SUCH_DAY);
export type SettlementCloseCursor = z.infer<typeof SettlementCloseCursorSchema>;

/** The time and the id of an entry: "2026-03-01T09:00:00.123Z|…". */
export const StatementEntryCursorSchema = z
  .string()
  .regex(
    /^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}:\d{2}(\.\d{1,6})?Z\|[\da-f]{8}-([\da-f]{4}-){3}[\da-f]{12}$/i,
  );
export type StatementEntryCursor = z.infer<typeof StatementEntryCursorSchema>;

// Closes

export const SettlementClosesQuerySchema = z.object({
  provider: SettlementProviderSchema.optional(),
  status: SettlementCloseStatusSchema.optional(),
  dateFrom: businessDate().optional(),
  dateTo: businessDate().optional(),
  limit: pageLimit(100, 30),
  cursor: SettlementCloseCursorSchema.optional(),
});
export type SettlementClosesQuery = z.infer<typeof SettlementClosesQuerySchema>;

/** An account's payments of one day, as the marketplace expected them and as the statement shows. */
export const SettlementCloseSchema = z.object({
  id: uuid(),
  provider: SettlementProviderSchema,
  accountId: z.string(),
  businessDate: businessDate(),
  openingBalanceKop: z.number().nullable(),
  closingBalanceKop: z.number().nullable(),
  balanceSnapshot: z
    .object({
      balanceKop: z.number(),
      availableKop: z.number().nullable(),
      takenAt: dateTime(),
      driftKop: z.number().nullable(),
      movementsKop: z.number().nullable(),
    })
    .nullish(),
  expectedInKop: z.number(),
  expectedOutKop: z.number(),
  actualInKop: z.number(),
  actualOutKop: z.number(),
  deltaKop: z.number(),
  entriesCount: z.number().int(),
  unmatchedCount: z.number().int(),
  status: SettlementCloseStatusSchema,
  closedAt: dateTime(),
});
export type SettlementClose = z.infer<typeof SettlementCloseSchema>;

export const SettlementClosesResponseSchema = z.object({
  items: z.array(SettlementCloseSchema),
  nextCursor: SettlementCloseCursorSchema.nullable(),
});
export type SettlementClosesResponse = z.infer<typeof SettlementClosesResponseSchema>;

export const SettlementCloseParamsSchema = z.object({ id: uuid() });
export type SettlementCloseParams = z.infer<typeof SettlementCloseParamsSchema>;

// Statement entries

/** A line of a statement, and the marketplace's own operation that it belongs to. */
export const StatementEntrySchema = z.object({
  id: uuid(),
  provider: SettlementProviderSchema,
  externalId: z.string(),
  occurredAt: dateTime(),
  amountKop: z.number(),
  direction: StatementDirectionSchema,
  description: z.string(),
  counterparty: z.string().nullable(),
  matchedKind: z.string().nullable(),
  matchedRef: z.string().nullable(),
  matchedLink: z
    .object({
      entity: z.enum(["task", "payout", "none"]),
      id: z.string().nullable(),
      label: z.string(),
    })
    .nullish(),
  resolvedAt: dateTime().nullable(),
  resolvedNote: z.string().nullable(),
});
export type StatementEntry = z.infer<typeof StatementEntrySchema>;

export const SettlementCloseDetailResponseSchema = z.object({
  close: SettlementCloseSchema,
  entries: z.array(StatementEntrySchema),
  truncated: z.boolean(),
});
export type SettlementCloseDetailResponse = z.infer<typeof SettlementCloseDetailResponseSchema>;

export const UnmatchedEntriesQuerySchema = z.object({
  provider: SettlementProviderSchema.optional(),
  direction: StatementDirectionSchema.optional(),
  limit: pageLimit(200, 50),
  cursor: StatementEntryCursorSchema.optional(),
});
export type UnmatchedEntriesQuery = z.infer<typeof UnmatchedEntriesQuerySchema>;

export const UnmatchedEntriesResponseSchema = z.object({
  items: z.array(StatementEntrySchema),
  total: z.number().int(),
  nextCursor: StatementEntryCursorSchema.nullable(),
});
export type UnmatchedEntriesResponse = z.infer<typeof UnmatchedEntriesResponseSchema>;

export const StatementEntryParamsSchema = z.object({ entryId: uuid() });
export type StatementEntryParams = z.infer<typeof StatementEntryParamsSchema>;

export const ResolveStatementEntryRequestSchema = z.object({
  note: text({ min: 1, max: 2000 }),
});
export type ResolveStatementEntryRequest = z.infer<typeof ResolveStatementEntryRequestSchema>;
