import { usePerformerDocuments } from "#/api/admission";
import { usePerformerWorkMode, useSubcategoryAccess } from "#/api/performer";
import { useAuthStore } from "#/session/session";
import { isEntrepreneur } from "../../workMode";
import type { Standing } from "./admissionTo";

/** What the performer's admissions depend on; undefined while it is first loaded. */
export function useStanding(): Standing | undefined {
  const isIdentityVerified = useAuthStore(({ user }) => Boolean(user?.identityVerifiedAt));
  const access = useSubcategoryAccess();
  const workMode = usePerformerWorkMode().data;
  const cargo = usePerformerDocuments().data?.admission;
  if (access.isLoading) return undefined;
  return {
    isIdentityVerified,
    isEntrepreneur:
      workMode && Boolean(workMode.verifiedMode && isEntrepreneur(workMode.verifiedMode)),
    access: access.data,
    cargo,
  };
}
