import {
  BusinessDocumentUrlResponseSchema,
  BusinessIdentityStatusSchema,
  BusinessIdentityUploadRequestSchema,
  BusinessIdentityUploadResponseSchema,
  PrepareBusinessIdentitySchema,
  SubmitBusinessIdentitySchema,
} from "@quorvel/contract";
import {
  businessIdentityOf,
  identityUpload,
  prepareIdentity,
  statementUrl,
  submitIdentityProof,
  withdrawIdentity,
} from "../business/identity";
import { endpoint } from "../http/endpoint";
import type { World } from "../world";

export const businessIdentityRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/users/me/business-identity",
    answer: BusinessIdentityStatusSchema,
  }).handle(({ person }) => businessIdentityOf(person)),
  endpoint({
    method: "POST",
    path: "/users/me/business-identity/prepare",
    body: PrepareBusinessIdentitySchema,
    answer: BusinessIdentityStatusSchema,
  }).handle(({ person, body }) => prepareIdentity(world, person, body.inn, body.passport)),
  endpoint({
    method: "POST",
    path: "/users/me/business-identity/submit",
    body: SubmitBusinessIdentitySchema,
    answer: BusinessIdentityStatusSchema,
  }).handle(({ person, body }) => submitIdentityProof(world, person, body)),
  endpoint({
    method: "DELETE",
    path: "/users/me/business-identity/:id",
    answer: BusinessIdentityStatusSchema,
  }).handle(({ person, params }) => withdrawIdentity(person, params.id)),
  endpoint({
    method: "POST",
    path: "/users/me/business-identity/:id/upload",
    body: BusinessIdentityUploadRequestSchema,
    answer: BusinessIdentityUploadResponseSchema,
  }).handle(({ person, params, body }) => identityUpload(world, person, params.id, body)),
  endpoint({
    method: "GET",
    path: "/users/me/business-identity/:id/document",
    answer: BusinessDocumentUrlResponseSchema,
  }).handle(({ person, params }) => ({ url: statementUrl(world, person, params.id) })),
];
