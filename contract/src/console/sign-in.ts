import { z } from "zod";
import { count, text, uuid, webUrl } from "../common";

/** How members of staff sign in to the console, and their own record there. */

export const ADMIN_ROLES = [
  "admin-viewer",
  "admin-moderator",
  "admin-senior",
  "admin-owner",
] as const;
export const AdminRoleSchema = z.enum(ADMIN_ROLES);
export type AdminRole = z.infer<typeof AdminRoleSchema>;

export const ADMIN_PASSWORD_MIN_LENGTH = 12;
export const ADMIN_PASSWORD_MAX_LENGTH = 200;
/** The lowest strength of a new password, from 0 to 4. The server and the console check it. */
export const MIN_ZXCVBN_SCORE = 3;

export const AdminLoginRequestSchema = z.strictObject({
  email: text({ trim: true, max: 255 }).check(z.email("Некорректный email")),
  password: text({ min: 1, max: 200, message: { short: "Пароль обязателен" } }),
});
export type AdminLoginRequest = z.infer<typeof AdminLoginRequestSchema>;

/** The second factor's one-time code. */
export const AdminTotpRequestSchema = z.strictObject({
  code: z.string().regex(/^\d{6}$/, "Код должен состоять ровно из 6 цифр"),
});
export type AdminTotpRequest = z.infer<typeof AdminTotpRequestSchema>;

/** The first code, which proves that the second factor works. */
export const AdminTotpSetupVerifyRequestSchema = AdminTotpRequestSchema;
export type AdminTotpSetupVerifyRequest = z.infer<typeof AdminTotpSetupVerifyRequestSchema>;

/** Sets the first password of a new account. */
export const AdminSetupRedeemRequestSchema = z.strictObject({
  token: z.string().regex(/^[\da-f]{64}$/, "Некорректный setup-токен"),
  password: text({
    min: ADMIN_PASSWORD_MIN_LENGTH,
    max: ADMIN_PASSWORD_MAX_LENGTH,
    message: { short: `Пароль должен быть не короче ${ADMIN_PASSWORD_MIN_LENGTH} символов` },
  }),
});
export type AdminSetupRedeemRequest = z.infer<typeof AdminSetupRedeemRequestSchema>;

export const AdminSetupRedeemResponseSchema = z.object({ needs2fa: z.boolean() });
export type AdminSetupRedeemResponse = z.infer<typeof AdminSetupRedeemResponseSchema>;

const displayName = () => text({ min: 1, max: 50 });

export const AdminMeResponseSchema = z.object({
  id: uuid(),
  email: z.email(),
  role: AdminRoleSchema,
  totpEnrolled: z.boolean(),
  displayName: displayName(),
  avatarUrl: webUrl("URL must use http(s) scheme").nullable(),
  environment: z.enum(["production", "staging", "development"]).default("production"),
});
export type AdminMeResponse = z.infer<typeof AdminMeResponseSchema>;

export const AdminMePatchRequestSchema = z.strictObject({ displayName: displayName().optional() });
export type AdminMePatchRequest = z.infer<typeof AdminMePatchRequestSchema>;

export const AdminMePatchResponseSchema = z.object({
  id: uuid(),
  displayName: displayName(),
  changedFields: z.array(z.string()),
});
export type AdminMePatchResponse = z.infer<typeof AdminMePatchResponseSchema>;

export const AdminLogoutAllResponseSchema = z.object({
  ok: z.literal(true),
  revokedCount: count(),
});
export type AdminLogoutAllResponse = z.infer<typeof AdminLogoutAllResponseSchema>;
