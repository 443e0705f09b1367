import {
  IdentityVerificationPresignRequestSchema,
  IdentityVerificationPresignResponseSchema,
  IdentityVerificationStatusResponseSchema,
  IdentityVerificationSubmitRequestSchema,
  IdentityVerificationSubmitResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { identityStatusOf, submitIdentity } from "../identity/identity";
import { photoSlot } from "../photos";
import type { World } from "../world";

export const identityRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/users/me/identity-verification",
    answer: IdentityVerificationStatusResponseSchema,
  }).handle(({ person }) => identityStatusOf(person)),
  endpoint({
    method: "POST",
    path: "/users/me/identity-verification/presign",
    body: IdentityVerificationPresignRequestSchema,
    answer: IdentityVerificationPresignResponseSchema,
  }).handle(({ person, body }) => photoSlot(world, `passports/${person.me.id}`, body.mimeType)),
  endpoint({
    method: "POST",
    path: "/users/me/identity-verification/submit",
    body: IdentityVerificationSubmitRequestSchema,
    answer: IdentityVerificationSubmitResponseSchema,
  }).handle(({ person, body }) => submitIdentity(world, person, body)),
];
