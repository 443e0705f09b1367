import { z } from "zod";
import { text } from "../common";
import { NpdReceiptViewSchema } from "../receipts";

/** Forming and cancelling a performer's tax receipt, in the administration console. */

const changedReceipt = z.object({ receipt: NpdReceiptViewSchema });
export const AdminTriggerNpdReceiptResponseSchema = changedReceipt;
export type AdminTriggerNpdReceiptResponse = z.infer<typeof AdminTriggerNpdReceiptResponseSchema>;
export const AdminCancelNpdReceiptResponseSchema = changedReceipt;
export type AdminCancelNpdReceiptResponse = z.infer<typeof AdminCancelNpdReceiptResponseSchema>;

export const AdminCancelNpdReceiptRequestSchema = z.object({
  reason: text({ trim: true, min: 3, max: 200 }),
});
export type AdminCancelNpdReceiptRequest = z.infer<typeof AdminCancelNpdReceiptRequestSchema>;
