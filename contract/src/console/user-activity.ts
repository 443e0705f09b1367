import { z } from "zod";
import { dateTime, uuid } from "../common";
import { PayoutHoldCategorySchema } from "../payouts";
import { cursorPage, pageLimit, valueOrList } from "./common";
import { PAYMENT_STATUSES_FILTERABLE } from "./payments";
import { PAYOUT_STATUSES_FILTERABLE, PAYOUT_WORKFLOW_STATES } from "./payouts";

/** A user's tasks, payments and payouts, seen from one side of the marketplace. */

const role = z.enum(["customer", "performer"]);
const whole = () => z.number().int();

export const ListAdminUserTasksRequestSchema = z.strictObject({
  role,
  "status[]": valueOrList(z.string(), 1).optional(),
  limit: pageLimit(50, 20),
  cursor: z.string().optional(),
});
export type ListAdminUserTasksRequest = z.infer<typeof ListAdminUserTasksRequestSchema>;

export const AdminUserTaskItemSchema = z.object({
  id: uuid(),
  role,
  status: z.string(),
  category: z.string(),
  subcategoryId: z.string().nullable(),
  title: z.string(),
  scheduledDate: z.string(),
  priceTotalKop: z.number(),
  counterpartyId: uuid().nullable(),
  counterpartyPhoneMasked: z.string().nullable(),
  counterpartyName: z.string().nullable(),
  completedAt: dateTime().nullable(),
  createdAt: dateTime(),
});
export type AdminUserTaskItem = z.infer<typeof AdminUserTaskItemSchema>;

export const ListAdminUserTasksResponseSchema = cursorPage(AdminUserTaskItemSchema);
export type ListAdminUserTasksResponse = z.infer<typeof ListAdminUserTasksResponseSchema>;

export const ListAdminUserPaymentsRequestSchema = ListAdminUserTasksRequestSchema.omit({
  "status[]": true,
});
export type ListAdminUserPaymentsRequest = z.infer<typeof ListAdminUserPaymentsRequestSchema>;

export const AdminUserCustomerPaymentItemSchema = z.object({
  role: z.literal("customer"),
  taskId: uuid(),
  taskTitle: z.string(),
  paymentStatus: z.enum(PAYMENT_STATUSES_FILTERABLE),
  priceTotal: whole(),
  paymentCapturedAmount: whole().nullable(),
  paymentAuthorizedAt: dateTime().nullable(),
  refundsCount: whole(),
  refundsAmountTotal: whole(),
  createdAt: dateTime(),
});
export type AdminUserCustomerPaymentItem = z.infer<typeof AdminUserCustomerPaymentItemSchema>;

export const AdminUserPerformerPayoutItemSchema = z.object({
  role: z.literal("performer"),
  payoutId: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  amountNet: whole(),
  status: z.enum(PAYOUT_STATUSES_FILTERABLE),
  workflowState: z.enum(PAYOUT_WORKFLOW_STATES),
  holdCategory: PayoutHoldCategorySchema.nullable(),
  reserveAmount: whole(),
  createdAt: dateTime(),
  completedAt: dateTime().nullable(),
});
export type AdminUserPerformerPayoutItem = z.infer<typeof AdminUserPerformerPayoutItemSchema>;

export const AdminUserCustomerPaymentsSummarySchema = z.object({
  role: z.literal("customer"),
  paid: whole(),
  refunded: whole(),
  net: whole(),
  activeAuthorizations: whole(),
});
export type AdminUserCustomerPaymentsSummary = z.infer<
  typeof AdminUserCustomerPaymentsSummarySchema
>;

export const AdminUserPerformerPaymentsSummarySchema = z.object({
  role: z.literal("performer"),
  accrued: whole(),
  paidOut: whole(),
  inFlight: whole(),
  reserveOnHold: whole(),
  escalated: whole(),
  debt: whole(),
});
export type AdminUserPerformerPaymentsSummary = z.infer<
  typeof AdminUserPerformerPaymentsSummarySchema
>;

export const AdminUserPaymentsResponseSchema = z.discriminatedUnion("role", [
  z.object({
    role: z.literal("customer"),
    summary: AdminUserCustomerPaymentsSummarySchema,
    ...cursorPage(AdminUserCustomerPaymentItemSchema).shape,
  }),
  z.object({
    role: z.literal("performer"),
    summary: AdminUserPerformerPaymentsSummarySchema,
    ...cursorPage(AdminUserPerformerPayoutItemSchema).shape,
  }),
]);
export type AdminUserPaymentsResponse = z.infer<typeof AdminUserPaymentsResponseSchema>;
