import { z } from "zod";
import { count, dateTime, kopecks, phone, text, uuid } from "./common";
import { accessState, DefaultModeSchema, HomeLocationSchema, TokenPairSchema } from "./me";
import { CATEGORY_CODE_RE, PerformerStatsCategorySchema } from "./shared";

const signInPhone = () => phone("Некорректный номер телефона");

// Sign-in and tokens

export const SendCodeRequestSchema = z.object({ phone: signInPhone() });
export type SendCodeRequest = z.infer<typeof SendCodeRequestSchema>;

export const VerifyCodeRequestSchema = z.object({
  phone: signInPhone(),
  code: z.string().regex(/^\d{6}$/, "Код должен быть 6-значным числом"),
  acceptedTerms: z.boolean(),
});
export type VerifyCodeRequest = z.infer<typeof VerifyCodeRequestSchema>;

export const RefreshRequestSchema = z.object({ refreshToken: text({ min: 1 }) });
export type RefreshRequest = z.infer<typeof RefreshRequestSchema>;

/** The body is empty when the client holds no tokens. */
export const LogoutRequestSchema = z.object({ refreshToken: text({ min: 1 }).optional() });
export type LogoutRequest = z.infer<typeof LogoutRequestSchema>;

/** The short record inside the sign-in answer; the full one is `MeResponseSchema`. */
export const AuthUserSchema = z.object({
  id: uuid(),
  phone: z.string(),
  firstName: z.string(),
  lastName: z.string(),
  customerActive: z.boolean(),
  performerActive: z.boolean(),
  accessState: accessState().optional(),
});
export type AuthUser = z.infer<typeof AuthUserSchema>;

export const AuthResponseSchema = TokenPairSchema.extend({ user: AuthUserSchema });
export type AuthResponse = z.infer<typeof AuthResponseSchema>;

// Changing the record and the settings

const holdsAField = (body: object) => Object.keys(body).length > 0;
const EMPTY_PATCH = "PATCH должен содержать хотя бы одно изменяемое поле";

export const UpdateMeRequestSchema = z
  .object({
    firstName: text({ min: 1, max: 100 }).optional(),
    lastName: text({ min: 1, max: 100 }).optional(),
  })
  .refine(holdsAField, EMPTY_PATCH);
export type UpdateMeRequest = z.infer<typeof UpdateMeRequestSchema>;

const searchRadius = () => z.number().int().min(500).max(30_000);

export const UpdateUserSettingsRequestSchema = z
  .object({
    searchRadiusM: searchRadius().optional(),
    locationSharingConsent: z.boolean().optional(),
    /** Settings only withdraw this consent; accepting its legal document grants it. */
    geoIntegrityConsent: z.literal(false).optional(),
    homeLocation: HomeLocationSchema.optional(),
    defaultMode: DefaultModeSchema.optional(),
    batteryOptimizationAcknowledged: z.boolean().optional(),
  })
  .refine(holdsAField, EMPTY_PATCH);
export type UpdateUserSettingsRequest = z.infer<typeof UpdateUserSettingsRequestSchema>;

export const UpdateUserSettingsResponseSchema = z.object({
  searchRadiusM: searchRadius(),
  locationSharingConsent: z.boolean(),
  geoIntegrityConsent: z.boolean(),
  homeLocation: HomeLocationSchema.nullable(),
  homeLocationSet: z.boolean().optional(),
  defaultMode: DefaultModeSchema.nullable(),
  performerActive: z.boolean(),
  customerActive: z.boolean(),
});
export type UpdateUserSettingsResponse = z.infer<typeof UpdateUserSettingsResponseSchema>;

export const CompleteOnboardingResponseSchema = z.object({ onboardingCompletedAt: dateTime() });
export type CompleteOnboardingResponse = z.infer<typeof CompleteOnboardingResponseSchema>;

export const AppFeaturesResponseSchema = z.object({
  lknpdBindingEnabled: z.boolean(),
  /** A demonstration account for store review: paying and accepting tasks are off. */
  storeDemo: z.boolean(),
});
export type AppFeaturesResponse = z.infer<typeof AppFeaturesResponseSchema>;

// Statistics and the performer's categories

export const PerformerStatsResponseSchema = z.object({
  completedCount: count(),
  paidOutKop: kopecks(),
  cancelledCount: count(),
  byCategory: z.array(PerformerStatsCategorySchema),
});
export type PerformerStatsResponse = z.infer<typeof PerformerStatsResponseSchema>;

export const CustomerStatsResponseSchema = z.object({
  tasksCreated: count(),
  completedCount: count(),
  totalSpentKop: kopecks(),
  byCategory: z.array(PerformerStatsCategorySchema),
});
export type CustomerStatsResponse = z.infer<typeof CustomerStatsResponseSchema>;

export const PerformerCategoriesRequestSchema = z.strictObject({
  categories: z.array(z.string().regex(CATEGORY_CODE_RE, "invalid_category_code")).max(40),
});
export type PerformerCategoriesRequest = z.infer<typeof PerformerCategoriesRequestSchema>;

export const PerformerCategoriesResponseSchema = z.object({ categories: z.array(z.string()) });
export type PerformerCategoriesResponse = z.infer<typeof PerformerCategoriesResponseSchema>;

// Deleting the account

export const DeleteAccountRequestSchema = z.strictObject({
  /** The account's phone number, typed again. */
  phoneConfirmation: z.string().regex(/^(?=.{11,15}$)\+?\d+$/, "invalid_phone"),
  reason: text({ max: 200 }).optional(),
});
export type DeleteAccountRequest = z.infer<typeof DeleteAccountRequestSchema>;

export const DeleteAccountResponseSchema = z.object({
  deletedAt: dateTime(),
  biometricKeysPurged: count(),
});
export type DeleteAccountResponse = z.infer<typeof DeleteAccountResponseSchema>;
