import type { BusinessIdentityStatus } from "@quorvel/contract/business-identity";
import type { IdentityVerificationStatusResponse } from "@quorvel/contract/identity-verification";

/** Who a customer has proven to be, which comes before any business. */
export type Standing = {
  isProven: boolean;
  /** The business that a moderator has confirmed them for. */
  businessInn: string | undefined;
  /** They may connect that one alone: they have shown no selfie. */
  isBusinessFixed: boolean;
  /** Who looks at what they have sent. */
  waitsFor: "selfie" | "moderator" | undefined;
  /** They have shown a selfie before, whatever came of it. */
  hasSelfieCheck: boolean;
};

export function standingOf(
  { identityVerifiedAt, verification }: IdentityVerificationStatusResponse,
  { verified, application }: BusinessIdentityStatus = { verified: false, application: null },
): Standing {
  const isPersonal = identityVerifiedAt !== null;
  const approved = verified && application?.status === "approved" ? application : undefined;
  const isProven = isPersonal || approved !== undefined;
  const isSelfieWaiting =
    verification?.status === "pending" || verification?.status === "under_review";
  const isPaperWaiting = application?.status === "pending";
  return {
    isProven,
    businessInn: approved?.businessInn,
    isBusinessFixed: !isPersonal && approved !== undefined,
    waitsFor: isProven
      ? undefined
      : isSelfieWaiting
        ? "selfie"
        : isPaperWaiting
          ? "moderator"
          : undefined,
    hasSelfieCheck: verification !== null,
  };
}
