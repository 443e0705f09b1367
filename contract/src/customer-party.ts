/*
 * Describes a customer's details as a union told apart by `kind`, and derives a tax percentage
 * from that same field. The two business kinds share their name and contact fields and differ in
 * the lengths of their numbers. The percentage needs `kind` alone, so it can be asked for without
 * a full snapshot.
 */
import { z } from "zod";
import { text } from "./common";
import type { CustomerPartyKind } from "./shared";

/** The customer as recorded for a task. */

const digits = (length: number) => z.string().regex(new RegExp(`^\\d{${length}}$`));

const businessParty = {
  name: text({ min: 1, max: 255 }),
  address: text({ min: 1, max: 1000 }),
  contactEmail: text({ max: 255 }).check(z.email()),
  representativeName: text({ min: 1, max: 300 }),
};

/**
 * Every key must be present in each variant, as null where it doesn't apply: `z.null()` refuses a
 * missing key. The numbers are checked for length only, so a ten-digit `inn` fails for "ip" and
 * passes for "org".
 */
export const CustomerPartySnapshotSchema = z.discriminatedUnion("kind", [
  z.object({
    kind: z.literal("individual"),
    inn: z.null(),
    kpp: z.null(),
    ogrn: z.null(),
    name: z.null(),
    address: z.null(),
    contactEmail: z.null(),
    representativeName: z.null(),
  }),
  z.object({
    kind: z.literal("ip"),
    inn: digits(12),
    kpp: z.null(),
    ogrn: digits(15),
    ...businessParty,
  }),
  z.object({
    kind: z.literal("org"),
    inn: digits(10),
    kpp: digits(9),
    ogrn: digits(13),
    ...businessParty,
  }),
]);
export type CustomerPartySnapshot = z.infer<typeof CustomerPartySnapshotSchema>;

/** The self-employed tax on income from this customer, in percent. */
export function customerNpdPercent(party?: { kind: CustomerPartyKind } | null): number {
  // A null or missing party counts as an individual and gives 4.
  return party?.kind === "org" || party?.kind === "ip" ? 6 : 4;
}
