/*
 * Defines a performer's monthly income statement and the payloads to list, generate and download
 * it. The same year and month helpers bound the request and the statement, so a period that passes
 * in one passes in the other. Amounts arrive as text and have to be converted before anyone
 * calculates with them.
 */
import { z } from "zod";
import { count, offsetDateTime, uuid } from "./common";

/** The monthly statements of a performer's income. */

const statementYear = () => z.number().int().min(2025).max(2099);
/**
 * Months count from 1, unlike `Date.getMonth()`, which starts at 0: January is 1, and 0 is
 * refused.
 */
const statementMonth = () => z.number().int().min(1).max(12);

/** A month of a performer's income. The amounts are whole kopecks in decimal text. */
export const SettlementStatementSchema = z.object({
  id: uuid(),
  periodYear: statementYear(),
  periodMonth: statementMonth(),
  tasksCount: count(),
  grossKop: z.string(),
  serviceFeeKop: z.string(),
  reserveHeldKop: z.string(),
  debtRecoveredKop: z.string(),
  netKop: z.string(),
  generatedAt: offsetDateTime(),
});
export type SettlementStatement = z.infer<typeof SettlementStatementSchema>;

export const ListSettlementStatementsResponseSchema = z.object({
  items: z.array(SettlementStatementSchema),
});
export type ListSettlementStatementsResponse = z.infer<
  typeof ListSettlementStatementsResponseSchema
>;

export const GenerateSettlementStatementRequestSchema = z.object({
  year: statementYear(),
  month: statementMonth(),
});
export type GenerateSettlementStatementRequest = z.infer<
  typeof GenerateSettlementStatementRequestSchema
>;

export const DownloadSettlementStatementResponseSchema = z.object({
  downloadUrl: z.string(),
  expiresAt: offsetDateTime(),
});
export type DownloadSettlementStatementResponse = z.infer<
  typeof DownloadSettlementStatementResponseSchema
>;
