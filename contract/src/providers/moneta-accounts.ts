import { z } from "zod";
import { DATE_RE, text } from "../common";
import { monetaListOf, textOrNumber } from "./moneta-fields";
import {
  MonetaAccountIdSchema,
  MonetaAmountLikeSchema,
  MonetaKeyValueAttributeSchema,
  MonetaOperationStatusSchema,
} from "./moneta-operations";

/** The marketplace's accounts at the payment operator: their state, operations and statements. */

export const MonetaAccountInfoSchema = z.object({
  id: MonetaAccountIdSchema.optional(),
  currency: textOrNumber().optional(),
  balance: MonetaAmountLikeSchema.optional(),
  availableBalance: MonetaAmountLikeSchema.optional(),
  type: textOrNumber().optional(),
  status: textOrNumber().optional(),
  alias: z.string().optional(),
});
export type MonetaAccountInfo = z.infer<typeof MonetaAccountInfoSchema>;

export const MonetaFindAccountByIdResponseSchema = z.looseObject({
  account: MonetaAccountInfoSchema.optional(),
});
export type MonetaFindAccountByIdResponse = z.infer<typeof MonetaFindAccountByIdResponseSchema>;

const pageSize = () => z.number().int().min(1).max(1000);

export const MonetaPagerSchema = z.object({
  pageNumber: z.number().int().positive(),
  pageSize: pageSize(),
});
export type MonetaPager = z.infer<typeof MonetaPagerSchema>;

export const MonetaFindOperationsListRequestSchema = z.object({
  pager: MonetaPagerSchema.optional(),
  filter: z.object({
    dateFrom: text({ min: 1 }),
    dateTo: text({ min: 1 }),
    accountId: z.string().optional(),
    unitId: textOrNumber().optional(),
    operationId: textOrNumber().optional(),
    clientTransaction: z.string().optional(),
    operationStatus: MonetaOperationStatusSchema.optional(),
    refund: z.boolean().optional(),
    attributeNamesInResponse: z.string().optional(),
  }),
});
export type MonetaFindOperationsListRequest = z.infer<typeof MonetaFindOperationsListRequestSchema>;

export const MonetaFindOperationsListResponseSchema = z.looseObject({
  pageNumber: textOrNumber().optional(),
  pageSize: textOrNumber().optional(),
  pagesCount: textOrNumber().optional(),
  size: textOrNumber().optional(),
  totalSize: textOrNumber().optional(),
  /** One operation or a list. Read each separately, or an invalid one would hide the others. */
  operation: z.unknown().optional(),
});
export type MonetaFindOperationsListResponse = z.infer<
  typeof MonetaFindOperationsListResponseSchema
>;

/** One operation of such a list. */
export const MonetaRegistryOperationSchema = z.looseObject({
  id: textOrNumber().optional(),
  attribute: z.array(MonetaKeyValueAttributeSchema).optional(),
});
export type MonetaRegistryOperation = z.infer<typeof MonetaRegistryOperationSchema>;

/** Finds operations by the marketplace's own key. */
export const MonetaFindOperationsByCtidRequestSchema = z.object({
  pager: MonetaPagerSchema.optional(),
  accountId: text({ min: 1 }),
  clientTransaction: text({ min: 1 }),
});
export type MonetaFindOperationsByCtidRequest = z.infer<
  typeof MonetaFindOperationsByCtidRequestSchema
>;

const day = () => z.string().regex(DATE_RE);
/** Where the statement's next page begins. */
const statementPosition = () => z.object({ date: z.string(), id: textOrNumber() }).optional();

export const MonetaAccountStatementRequestSchema = z.object({
  accountId: text({ min: 1 }),
  dateFrom: day(),
  dateTo: day(),
  pageSize: pageSize().optional(),
  showPaging: z.boolean().optional(),
  paging: statementPosition(),
});
export type MonetaAccountStatementRequest = z.infer<typeof MonetaAccountStatementRequestSchema>;

export const MonetaStatementRecordSchema = z.looseObject({
  date: z.string(),
  operationId: textOrNumber().optional(),
  correspondentName: z.string().optional(),
  debitAmount: MonetaAmountLikeSchema.optional(),
  creditAmount: MonetaAmountLikeSchema.optional(),
  description: z.string().optional(),
});
export type MonetaStatementRecord = z.infer<typeof MonetaStatementRecordSchema>;

export const MonetaAccountStatementResponseSchema = z.looseObject({
  inSaldo: MonetaAmountLikeSchema.optional(),
  outSaldo: MonetaAmountLikeSchema.optional(),
  debitAmountTotal: MonetaAmountLikeSchema.optional(),
  creditAmountTotal: MonetaAmountLikeSchema.optional(),
  orders: monetaListOf(MonetaStatementRecordSchema).optional(),
  paging: statementPosition(),
  totalSize: textOrNumber().optional(),
});
export type MonetaAccountStatementResponse = z.infer<typeof MonetaAccountStatementResponseSchema>;
