import { z } from "zod";
import { dateTime, text, uuid } from "../common";
import { wholeNumber } from "./common";

/** The platform's own bank accounts, and what of the task payments goes to them. */

export const AdminPlatformAccountRoleSchema = z.enum(["transit", "business", "commission"]);
export type AdminPlatformAccountRole = z.infer<typeof AdminPlatformAccountRoleSchema>;

/** The amounts are missing when the bank gave an error instead. */
export const AdminPlatformBalanceSchema = z.object({
  accountId: z.string(),
  balanceKop: z.number().int().nullable(),
  availableKop: z.number().int().nullable(),
  error: z.string().nullable(),
});
export type AdminPlatformBalance = z.infer<typeof AdminPlatformBalanceSchema>;

export const AdminPlatformBalancesSchema = z.object({
  transit: AdminPlatformBalanceSchema,
  business: AdminPlatformBalanceSchema,
  commission: AdminPlatformBalanceSchema,
});
export type AdminPlatformBalances = z.infer<typeof AdminPlatformBalancesSchema>;

// Transfers between the accounts

export const AdminTransfersCapabilitiesSchema = z.object({
  businessProfileConfigured: z.boolean(),
});
export type AdminTransfersCapabilities = z.infer<typeof AdminTransfersCapabilitiesSchema>;

export const AdminAccountTransferBodySchema = z
  .object({
    from: AdminPlatformAccountRoleSchema,
    to: AdminPlatformAccountRoleSchema,
    amountKop: wholeNumber().positive().max(100_000_000),
    reason: text({ trim: true, min: 10, max: 500 }),
    idempotencyKey: uuid(),
  })
  .refine(({ from, to }) => from !== to, {
    path: ["to"],
    message: "счёт списания и счёт зачисления совпадают",
  });
export type AdminAccountTransferBody = z.infer<typeof AdminAccountTransferBodySchema>;

export const AdminAccountTransferResponseSchema = z.object({
  operationRef: z.string(),
  amountKop: z.number().int(),
  from: AdminPlatformAccountRoleSchema,
  to: AdminPlatformAccountRoleSchema,
});
export type AdminAccountTransferResponse = z.infer<typeof AdminAccountTransferResponseSchema>;

// The split of a captured payment between the performer, the platform and the insurance pool

export const AdminSplitPendingItemSchema = z.object({
  taskId: uuid(),
  title: z.string(),
  paidOutAt: dateTime().nullable(),
  capturedKop: z.number().int(),
  performerShareKop: z.number().int(),
  platformFeeKop: z.number().int(),
  poolRetainedKop: z.number().int(),
  transferableKop: z.number().int(),
});
export type AdminSplitPendingItem = z.infer<typeof AdminSplitPendingItemSchema>;

export const AdminSplitPendingResponseSchema = z.object({
  items: z.array(AdminSplitPendingItemSchema),
  totalTransferableKop: z.number().int(),
  total: z.number().int(),
});
export type AdminSplitPendingResponse = z.infer<typeof AdminSplitPendingResponseSchema>;

export const AdminRunSplitResponseSchema = z.object({
  outcome: z.enum(["transferred", "already_done", "skipped"]),
  reason: z.string().nullable(),
  transferRef: z.string().nullable(),
  amountKop: z.number().int().nullable(),
  retainedKop: z.number().int().nullable(),
});
export type AdminRunSplitResponse = z.infer<typeof AdminRunSplitResponseSchema>;
