import type { BusinessIdentityStatus } from "@quorvel/contract/business-identity";
import type { IdentityVerificationStatusResponse } from "@quorvel/contract/identity-verification";

/** How far a customer has proven their identity. Connecting a business requires it. */
export type Standing = {
  isProven: boolean;
  /** The taxpayer number of the business for which a moderator has approved the customer. */
  businessInn: string | undefined;
  /** Without a checked selfie the customer may connect only that business. */
  isBusinessFixed: boolean;
  /** The check that is still going on. */
  waitsFor: "selfie" | "moderator" | undefined;
  /** The customer has sent a selfie before, whatever the result. */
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
