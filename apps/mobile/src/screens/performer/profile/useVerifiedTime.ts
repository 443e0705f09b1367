import type { IdentityVerificationStatusResponse } from "@quorvel/contract/identity-verification";
import { useEffect } from "react";
import { changeHeldUser } from "../../../api/account";
import { useAuthStore } from "../../../session/session";

/**
 * Writes what the identity check says into the person's record, which other screens go by. Only a new
 * answer does: an old one would undo what the record has learnt since.
 */
export function useVerifiedTime(identity: IdentityVerificationStatusResponse | undefined): void {
  useEffect(() => {
    if (!identity) return;
    const identityVerifiedAt = identity.identityVerifiedAt ?? null;
    if (useAuthStore.getState().user?.identityVerifiedAt === identityVerifiedAt) return;
    changeHeldUser((user) => ({ ...user, identityVerifiedAt }));
  }, [identity]);
}
