import type { BusinessIdentityStatus } from "@quorvel/contract/business-identity";
import type { IdentityVerificationStatusResponse } from "@quorvel/contract/identity-verification";
import { expect, test } from "vitest";
import { standingOf } from "./standing";

type Selfie = "none" | "rejected" | "under_review" | "passed";
type Papers = "none" | "draft" | "pending" | "approved";

const selfieOf = (state: Selfie) =>
  ({
    identityVerifiedAt: state === "passed" ? "2026-03-02T09:00:00.000Z" : null,
    verification: state === "none" ? null : { status: state === "passed" ? "approved" : state },
  }) as IdentityVerificationStatusResponse;

const papersOf = (status: Papers) =>
  ({
    verified: status === "approved",
    application: status === "none" ? null : { status, businessInn: "6950000017" },
  }) as BusinessIdentityStatus;

test.each<[Selfie, Papers, object]>([
  ["none", "draft", { isProven: false, waitsFor: undefined, hasSelfieCheck: false }],
  ["rejected", "pending", { isProven: false, waitsFor: "moderator", hasSelfieCheck: true }],
  ["under_review", "pending", { isProven: false, waitsFor: "selfie" }],
  ["under_review", "approved", { isProven: true, waitsFor: undefined, isBusinessFixed: true }],
  ["passed", "approved", { isProven: true, businessInn: "6950000017", isBusinessFixed: false }],
])("a selfie that is %s and papers that are %s", (selfie, papers, standing) => {
  expect(standingOf(selfieOf(selfie), papersOf(papers))).toMatchObject(standing);
});
