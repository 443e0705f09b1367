import { IdentityVerificationStatusResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import type { Person } from "../people/person";

/** The submission that the reviewers approved for everyone whose identity is verified. */
function approvedIdentity({ me: { id, identityVerifiedAt } }: Person) {
  if (identityVerifiedAt === null) return null;
  return {
    id,
    status: "approved" as const,
    submittedAt: identityVerifiedAt,
    reviewedAt: identityVerifiedAt,
    rejectionReasonCode: null,
    rejectionReasonText: null,
  };
}

export const identityRoutes = () => [
  endpoint({
    method: "GET",
    path: "/users/me/identity-verification",
    answer: IdentityVerificationStatusResponseSchema,
  }).handle(({ person }) => ({
    verification: approvedIdentity(person),
    lastRejection: null,
    identityVerifiedAt: person.me.identityVerifiedAt,
    expiresAt: null,
  })),
];
