import { randomUUID } from "node:crypto";
import {
  BusinessAuthorityRenewalRequestSchema,
  BusinessConfigResponseSchema,
  BusinessDocumentUploadRequestSchema,
  BusinessDocumentUploadResponseSchema,
  BusinessDocumentUrlResponseSchema,
  BusinessEmailConfirmRequestSchema,
  BusinessEmailSendRequestSchema,
  BusinessEmailStatusSchema,
  BusinessOwnershipRequestSchema,
  BusinessOwnershipResponseSchema,
  BusinessPartyLookupRequestSchema,
  BusinessPartyLookupResponseSchema,
  BusinessRecheckRequestSchema,
  BusinessRecheckResponseSchema,
  LegalEntityResponseSchema,
  SetupLegalEntityRequestSchema,
} from "@quorvel/contract";
import { confirmEmail, sendEmailCode } from "../business/email";
import { showPassport } from "../business/identity";
import { connect, disconnect, profileOf, recheck, renewAuthority } from "../business/profile";
import { lookUp } from "../business/registry";
import { endpoint } from "../http/endpoint";
import type { World } from "../world";

const PROFILE = "/users/me/legal-entity";
const MAX_BYTES = 10 * 1024 * 1024;
const EXTENSIONS = { "application/pdf": "pdf", "image/jpeg": "jpg", "image/png": "png" };

export const businessRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: `${PROFILE}/config`,
    answer: BusinessConfigResponseSchema,
  }).handle(() => ({ enabled: world.takesBusinesses })),
  endpoint({
    method: "GET",
    path: PROFILE,
    answer: LegalEntityResponseSchema,
  }).handle(({ person }) => profileOf(person)),
  endpoint({
    method: "POST",
    path: PROFILE,
    body: SetupLegalEntityRequestSchema,
    answer: LegalEntityResponseSchema,
  }).handle(({ person, body }) => connect(world, person, body)),
  endpoint({
    method: "DELETE",
    path: PROFILE,
  }).handle(({ person }) => {
    disconnect(person);
    return {};
  }),
  endpoint({
    method: "POST",
    path: `${PROFILE}/lookup`,
    body: BusinessPartyLookupRequestSchema,
    answer: BusinessPartyLookupResponseSchema,
  }).handle(({ person, body }) => lookUp(world, person, body.inn)),
  endpoint({
    method: "POST",
    path: `${PROFILE}/verify-identity`,
    body: BusinessOwnershipRequestSchema,
    answer: BusinessOwnershipResponseSchema,
  }).handle(({ person, body }) => {
    showPassport(person, body.passport);
    return { ownershipVerified: true };
  }),
  endpoint({
    method: "POST",
    path: `${PROFILE}/recheck`,
    body: BusinessRecheckRequestSchema,
    answer: BusinessRecheckResponseSchema,
  }).handle(({ person, body }) => recheck(world, person, body.applicationId)),
  endpoint({
    method: "POST",
    path: `${PROFILE}/renew-authority`,
    body: BusinessAuthorityRenewalRequestSchema,
    answer: LegalEntityResponseSchema,
  }).handle(({ person, body }) =>
    renewAuthority(world, person, body.applicationId, body.authorityDocumentKey),
  ),
  endpoint({
    method: "POST",
    path: `${PROFILE}/document-upload`,
    body: BusinessDocumentUploadRequestSchema,
    answer: BusinessDocumentUploadResponseSchema,
  }).handle(({ person, body: { mimeType } }) => {
    const key = `business/${person.me.id}/${randomUUID()}.${EXTENSIONS[mimeType]}`;
    const { uploadUrl, uploadHeaders: headers } = world.objects.presign(key, mimeType, MAX_BYTES);
    return { key, uploadUrl, headers };
  }),
  endpoint({
    method: "GET",
    path: `${PROFILE}/document`,
    answer: BusinessDocumentUrlResponseSchema,
  }).handle(({ person }) => {
    const { documentKey } = profileOf(person).business;
    return { url: documentKey && world.objects.paper(documentKey) };
  }),
  endpoint({
    method: "GET",
    path: `${PROFILE}/email`,
    answer: BusinessEmailStatusSchema,
  }).handle(({ person }) => person.business.email),
  endpoint({
    method: "POST",
    path: `${PROFILE}/email/send`,
    body: BusinessEmailSendRequestSchema,
    answer: BusinessEmailStatusSchema,
  }).handle(({ person, body }) => sendEmailCode(person, body.email)),
  endpoint({
    method: "POST",
    path: `${PROFILE}/email/confirm`,
    body: BusinessEmailConfirmRequestSchema,
    answer: BusinessEmailStatusSchema,
  }).handle(({ person, body }) => confirmEmail(person, body)),
];
