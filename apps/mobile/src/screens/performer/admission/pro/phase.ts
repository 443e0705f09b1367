import type { PerformerSubcategoryAccessRow } from "@quorvel/contract/subcategory-access";

/** How far a performer's access to a subcategory has come that takes experience. */
export type ProPhase = PerformerSubcategoryAccessRow["phase"] | "none" | "revoked";

export const accessTo = (rows: PerformerSubcategoryAccessRow[] = [], subcategoryId: string) =>
  rows.find((row) => row.subcategoryId === subcategoryId);

export function phaseOf(access: PerformerSubcategoryAccessRow | undefined): ProPhase {
  if (!access) return "none";
  return access.revokedAt === null ? access.phase : "revoked";
}

/** Nobody applies twice: what else there is to know stands on the status screen. */
export const mayApply = (phase: ProPhase): boolean => phase === "none" || phase === "revoked";
