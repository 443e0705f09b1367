/*
 * Checks the list of banks offered to a performer, the request that picks one by its id and the
 * answer with the chosen bank.
 */
import { z } from "zod";
import { text } from "./common";

/** The bank through which a performer is paid in the Faster Payments System (СБП). */

const bankId = () => text({ min: 1, max: 16 });

export const SbpBankSchema = z.object({ id: bankId(), name: text({ min: 1, max: 120 }) });
export type SbpBank = z.infer<typeof SbpBankSchema>;

/**
 * A null selected means no bank is chosen; a missing selectedMissingFromList is read as false.
 */
export const SbpBanksResponseSchema = z.object({
  banks: z.array(SbpBankSchema),
  selected: SbpBankSchema.nullable(),
  selectedMissingFromList: z.boolean().default(false),
});
export type SbpBanksResponse = z.infer<typeof SbpBanksResponseSchema>;

/**
 * Strict: a request with any field besides bankId is refused, not stripped.
 */
export const SelectSbpBankRequestSchema = z.strictObject({ bankId: bankId() });
export type SelectSbpBankRequest = z.infer<typeof SelectSbpBankRequestSchema>;

export const SelectSbpBankResponseSchema = z.object({ selected: SbpBankSchema });
export type SelectSbpBankResponse = z.infer<typeof SelectSbpBankResponseSchema>;
