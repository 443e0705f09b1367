import { z } from "zod";
import { text, uuid } from "../common";
import { cardId, dataMap, ipAddress, terminalKey } from "./acquiring-fields";

/** Customers and their saved cards at the acquiring bank. Field names are the bank's own. */

/** The marketplace's key of a customer. */
export const TBankCustomerKeySchema = uuid();
export type TBankCustomerKey = z.infer<typeof TBankCustomerKeySchema>;

export const TBankAddCustomerRequestSchema = z.object({
  TerminalKey: terminalKey(),
  CustomerKey: TBankCustomerKeySchema,
  Token: z.string(),
  IP: ipAddress().optional(),
  Email: z.email().max(64).optional(),
  Phone: text({ max: 64 }).optional(),
});
export type TBankAddCustomerRequest = z.infer<typeof TBankAddCustomerRequestSchema>;
export const TBankRemoveCustomerRequestSchema = TBankAddCustomerRequestSchema;
export type TBankRemoveCustomerRequest = z.infer<typeof TBankRemoveCustomerRequestSchema>;

export const TBankCustomerResponseSchema = z.object({
  Success: z.boolean(),
  ErrorCode: z.string(),
  Message: z.string().optional(),
  Details: z.string().optional(),
  TerminalKey: z.string(),
  CustomerKey: TBankCustomerKeySchema,
});
export type TBankCustomerResponse = z.infer<typeof TBankCustomerResponseSchema>;

/** How the bank checks a card before it saves it. */
export const TBankCheckTypeSchema = z.enum(["NO", "HOLD", "3DS", "3DSHOLD"]);
export type TBankCheckType = z.infer<typeof TBankCheckTypeSchema>;

/** Starts the binding of a card; the answer's `RequestKey` names it from then on. */
export const TBankAddCardRequestSchema = z.object({
  TerminalKey: terminalKey(),
  CustomerKey: TBankCustomerKeySchema,
  CheckType: TBankCheckTypeSchema.default("3DSHOLD"),
  Token: z.string(),
  IP: ipAddress().optional(),
  ResidentState: z.boolean().optional(),
});
export type TBankAddCardRequest = z.infer<typeof TBankAddCardRequestSchema>;

export const TBankAddCardResponseSchema = z.object({
  Success: z.boolean(),
  ErrorCode: z.string(),
  Message: z.string().optional(),
  TerminalKey: z.string(),
  CustomerKey: TBankCustomerKeySchema,
  RequestKey: uuid(),
  PaymentURL: z.url().optional(),
});
export type TBankAddCardResponse = z.infer<typeof TBankAddCardResponseSchema>;

export const TBankAttachCardRequestSchema = z.object({
  TerminalKey: terminalKey(),
  RequestKey: uuid(),
  CardData: z.string(),
  deviceChannel: z.enum(["01", "02"]).default("02"),
  Token: z.string(),
  DATA: dataMap().optional(),
});
export type TBankAttachCardRequest = z.infer<typeof TBankAttachCardRequestSchema>;

/** How far the binding of a card has come. */
export const TBankAddCardStateSchema = z.enum([
  "NEW",
  "FORM_SHOWED",
  "3DS_CHECKING",
  "3DS_CHECKED",
  "AUTHORIZED",
  "CONFIRMED",
  "REJECTED",
  "COMPLETED",
  "EXPIRED",
]);
export type TBankAddCardState = z.infer<typeof TBankAddCardStateSchema>;

export const TBankGetAddCardStateRequestSchema = z.object({
  TerminalKey: terminalKey(),
  RequestKey: z.string(),
  Token: z.string(),
});
export type TBankGetAddCardStateRequest = z.infer<typeof TBankGetAddCardStateRequestSchema>;

export const TBankGetAddCardStateResponseSchema = z.object({
  Success: z.boolean(),
  ErrorCode: z.string(),
  TerminalKey: z.string(),
  CustomerKey: TBankCustomerKeySchema,
  RequestKey: z.string(),
  Status: TBankAddCardStateSchema,
  CardId: cardId().optional(),
  RebillId: z.string().optional(),
});
export type TBankGetAddCardStateResponse = z.infer<typeof TBankGetAddCardStateResponseSchema>;

export const TBankCardStatusSchema = z.enum(["A", "I", "D", "E"]);
export type TBankCardStatus = z.infer<typeof TBankCardStatusSchema>;

export const TBankCardSchema = z.object({
  CardId: cardId(),
  Pan: z.string(),
  Status: TBankCardStatusSchema,
  /** Identifies the card in later charges. */
  RebillId: z.string().optional(),
  CardType: z.number().optional(),
  ExpDate: z.string().optional(),
});
export type TBankCard = z.infer<typeof TBankCardSchema>;

export const TBankGetCardListRequestSchema = z.object({
  TerminalKey: terminalKey(),
  CustomerKey: TBankCustomerKeySchema,
  SavedCard: z.boolean().optional(),
  Token: z.string(),
  IP: ipAddress().optional(),
});
export type TBankGetCardListRequest = z.infer<typeof TBankGetCardListRequestSchema>;

export const TBankGetCardListResponseSchema = z.array(TBankCardSchema);
export type TBankGetCardListResponse = z.infer<typeof TBankGetCardListResponseSchema>;

export const TBankRemoveCardRequestSchema = z.object({
  TerminalKey: terminalKey(),
  CustomerKey: TBankCustomerKeySchema,
  /** Must be text, although the bank's answers also give it as a number. */
  CardId: text({ min: 1 }),
  Token: z.string(),
});
export type TBankRemoveCardRequest = z.infer<typeof TBankRemoveCardRequestSchema>;

export const TBankRemoveCardResponseSchema = z.object({
  Success: z.boolean(),
  ErrorCode: z.string(),
  CustomerKey: TBankCustomerKeySchema,
  CardId: cardId(),
  Status: TBankCardStatusSchema,
});
export type TBankRemoveCardResponse = z.infer<typeof TBankRemoveCardResponseSchema>;
