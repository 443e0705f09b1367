import { BusinessEmailSchema, type BusinessEmailStatus } from "@quorvel/contract/business";

/** The address as the server stores it. */
export const emailAddress = (typed: string): string => typed.trim().toLowerCase();

export const isEmail = (typed: string): boolean => BusinessEmailSchema.safeParse(typed).success;

export const isVerifiedEmail = (state: BusinessEmailStatus | undefined, typed: string): boolean =>
  Boolean(state?.verifiedAt) && state?.verifiedEmail === emailAddress(typed);
