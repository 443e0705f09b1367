import type { PerformerSubcategoryAccessRow } from "@quorvel/contract/subcategory-access";

/** How far a performer's access to a subcategory for experienced workers has come. */
export type ProPhase = PerformerSubcategoryAccessRow["phase"] | "none" | "revoked";

export const accessTo = (rows: PerformerSubcategoryAccessRow[] = [], subcategoryId: string) =>
  rows.find((row) => row.subcategoryId === subcategoryId);

export function phaseOf(access: PerformerSubcategoryAccessRow | undefined): ProPhase {
  if (!access) return "none";
  return access.revokedAt === null ? access.phase : "revoked";
}

/** With an application under way or accepted, the status screen opens instead of the form. */
export const mayApply = (phase: ProPhase): boolean => phase === "none" || phase === "revoked";
