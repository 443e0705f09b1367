import type { IdentityVerificationStatusResponse } from "@quorvel/contract/identity-verification";
import { useEffect } from "react";
import { useAuthStore } from "../../../session/session";

type Status = { data: IdentityVerificationStatusResponse | undefined; isStale: boolean };

/**
 * Brings what was just read into the user's record, by which other screens go. An answer that is out of
 * date may know less than the record does.
 */
export function useVerifiedAtTaken({ data, isStale }: Status): void {
  const verifiedAt = isStale ? undefined : data?.identityVerifiedAt;
  useEffect(() => {
    const { user, setUser } = useAuthStore.getState();
    if (!user || verifiedAt === undefined || verifiedAt === user.identityVerifiedAt) return;
    setUser({ ...user, identityVerifiedAt: verifiedAt });
  }, [verifiedAt]);
}
