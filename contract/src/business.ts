import { z } from "zod";
import { calendarDate, dateTime, text, uuid } from "./common";
import { isValidInn } from "./inn";
import { CustomerPartyKindSchema, PassportDataSchema } from "./shared";

// Field types of the business side

export const businessKind = () => CustomerPartyKindSchema.exclude(["individual"]);

export const businessInn = () =>
  z
    .string()
    .regex(/^(\d{10}|\d{12})$/, "ИНН должен быть 10 или 12 цифр")
    .refine(isValidInn, "Контрольная сумма ИНН не сходится");

/** Stored in lower case, without white space around it. */
export const BusinessEmailSchema = text({ trim: true, max: 255 }).toLowerCase().check(z.email());
export type BusinessEmail = z.infer<typeof BusinessEmailSchema>;

// The profile that connecting a business creates

export const BusinessSuspensionSchema = z.object({
  /** "manual": suspended by the platform's staff. */
  reason: z.enum(["inactive", "manager_changed", "manual"]),
  at: dateTime(),
  message: text({ max: 1000 }),
});
export type BusinessSuspension = z.infer<typeof BusinessSuspensionSchema>;

export const CustomerBusinessProfileSchema = z.object({
  applicationId: uuid(),
  renewedFromApplicationId: uuid().optional(),
  kind: businessKind(),
  ogrn: z.string(),
  status: z.enum(["pending", "approved", "rejected"]),
  registrySource: z.literal("dadata"),
  registryCheckedAt: dateTime(),
  registryAttemptedAt: dateTime().optional(),
  suspension: BusinessSuspensionSchema.nullish(),
  proprietorName: z.string().nullish(),
  /** The manager whom the registry names now. */
  registryObservedManagerName: z.string().nullish(),
  /** A change in the registry that awaits review. */
  registryReview: z
    .object({
      code: z.enum([
        "power_of_attorney",
        "proprietor_changed",
        "not_found",
        "registration_changed",
      ]),
      at: dateTime(),
      previousName: z.string().nullish(),
      currentName: z.string().nullish(),
    })
    .nullish(),
  managerName: z.string().nullable(),
  managerPosition: z.string().nullish(),
  representativeName: z.string(),
  /** What gives the representative the right to act for the business. */
  authority: z.enum(["director", "own_inn", "power_of_attorney"]),
  documentKey: z.string().nullable(),
  authorityDocumentDate: calendarDate().optional(),
  authorityDocumentNumber: text({ max: 100 }).optional(),
  rejectionReason: z.string().nullable(),
  offerVersion: z.string(),
  formerEmployeesAcceptedAt: dateTime(),
});
export type CustomerBusinessProfile = z.infer<typeof CustomerBusinessProfileSchema>;

export const LegalEntityResponseSchema = z.object({
  inn: z.string(),
  legalName: z.string(),
  kpp: z.string().nullable(),
  legalAddress: z.string(),
  contactEmail: z.string(),
  acceptedOfferAt: dateTime(),
  business: CustomerBusinessProfileSchema,
  representativeVerified: z.boolean().optional(),
});
export type LegalEntityResponse = z.infer<typeof LegalEntityResponseSchema>;

// Connecting: look the business up, confirm the e-mail, accept the offer

export const BusinessPartyLookupRequestSchema = z.strictObject({ inn: businessInn() });
export type BusinessPartyLookupRequest = z.infer<typeof BusinessPartyLookupRequestSchema>;

export const BusinessPartyLookupResponseSchema = z.object({
  inn: businessInn(),
  kind: businessKind(),
  legalName: z.string(),
  kpp: z.string().nullable(),
  ogrn: z.string(),
  legalAddress: z.string(),
  managerName: z.string().nullable(),
  proprietorName: z.string().nullish(),
  managerPosition: z.string().nullish(),
  registrySource: z.literal("dadata"),
  registryCheckedAt: dateTime(),
  /** "identity_required": the user has to prove their identity first. */
  authority: z.enum(["own_inn", "director", "power_of_attorney", "identity_required"]),
});
export type BusinessPartyLookupResponse = z.infer<typeof BusinessPartyLookupResponseSchema>;

export const BusinessEmailSendRequestSchema = z.strictObject({ email: BusinessEmailSchema });
export type BusinessEmailSendRequest = z.infer<typeof BusinessEmailSendRequestSchema>;

export const BusinessEmailConfirmRequestSchema = z.strictObject({
  email: BusinessEmailSchema,
  challengeId: uuid(),
  code: z.string().regex(/^\d{6}$/),
});
export type BusinessEmailConfirmRequest = z.infer<typeof BusinessEmailConfirmRequestSchema>;

export const BusinessEmailStatusSchema = z.object({
  /** The earliest time to ask for another code. */
  resendAt: dateTime().nullable(),
  verifiedEmail: BusinessEmailSchema.nullable(),
  verifiedAt: dateTime().nullable(),
  /** A code sent and not yet confirmed. */
  pending: z
    .object({
      email: BusinessEmailSchema,
      challengeId: uuid(),
      expiresAt: dateTime(),
      resendAt: dateTime(),
    })
    .nullable(),
});
export type BusinessEmailStatus = z.infer<typeof BusinessEmailStatusSchema>;

export const SetupLegalEntityRequestSchema = z.strictObject({
  inn: businessInn(),
  contactEmail: BusinessEmailSchema,
  acceptOffer: z.literal(true),
  offerVersion: text({ min: 1, max: 20 }),
  formerEmployeesStatement: z.literal(true),
  /** The uploaded power of attorney. */
  authorityDocumentKey: text({ max: 250 }).optional(),
});
export type SetupLegalEntityRequest = z.infer<typeof SetupLegalEntityRequestSchema>;

// Other answers about a business

/** Whether customers may order for a business at all. */
export const BusinessConfigResponseSchema = z.object({ enabled: z.boolean() });
export type BusinessConfigResponse = z.infer<typeof BusinessConfigResponseSchema>;

export const BusinessRecheckRequestSchema = z.strictObject({ applicationId: uuid() });
export type BusinessRecheckRequest = z.infer<typeof BusinessRecheckRequestSchema>;

/** The result of another check with the state register. */
export const BusinessRecheckResponseSchema = z.object({
  outcome: z.string(),
  business: CustomerBusinessProfileSchema,
});
export type BusinessRecheckResponse = z.infer<typeof BusinessRecheckResponseSchema>;

export const BusinessOwnershipRequestSchema = z.strictObject({ passport: PassportDataSchema });
export type BusinessOwnershipRequest = z.infer<typeof BusinessOwnershipRequestSchema>;

/** The passport proves that the user is the person whom the register names. */
export const BusinessOwnershipResponseSchema = z.object({ ownershipVerified: z.literal(true) });
export type BusinessOwnershipResponse = z.infer<typeof BusinessOwnershipResponseSchema>;

export const BusinessDocumentUploadRequestSchema = z.strictObject({
  mimeType: z.enum(["application/pdf", "image/jpeg", "image/png"]),
});
export type BusinessDocumentUploadRequest = z.infer<typeof BusinessDocumentUploadRequestSchema>;

/** Where to upload the document that proves a representative's authority; `key` names it later. */
export const BusinessDocumentUploadResponseSchema = z.object({
  key: z.string(),
  uploadUrl: z.url(),
  headers: z.record(z.string(), z.string()),
});
export type BusinessDocumentUploadResponse = z.infer<typeof BusinessDocumentUploadResponseSchema>;

/** Replaces the power of attorney with which the business was connected. */
export const BusinessAuthorityRenewalRequestSchema = z.strictObject({
  applicationId: uuid(),
  authorityDocumentKey: text({ min: 1, max: 250 }),
});
export type BusinessAuthorityRenewalRequest = z.infer<typeof BusinessAuthorityRenewalRequestSchema>;

export const BusinessDocumentUrlResponseSchema = z.object({ url: z.url().nullable() });
export type BusinessDocumentUrlResponse = z.infer<typeof BusinessDocumentUrlResponseSchema>;
