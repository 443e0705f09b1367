import { z } from "zod";
import { dateTime, text, uuid } from "../common";
import { AdminLoginRequestSchema, AdminRoleSchema } from "./sign-in";

/** The accounts of the console's own staff. */

export const AdminListItemSchema = z.object({
  id: uuid(),
  email: z.email(),
  role: AdminRoleSchema,
  isActive: z.boolean(),
  createdAt: dateTime(),
  lastLoginAt: dateTime().nullable(),
  totpEnabled: z.boolean(),
  /** Whether the member still has to set a password. */
  pendingSetup: z.boolean(),
  lastActivityAt: dateTime().nullable(),
});
export type AdminListItem = z.infer<typeof AdminListItemSchema>;

export const ListAdminsResponseSchema = z.object({ admins: z.array(AdminListItemSchema) });
export type ListAdminsResponse = z.infer<typeof ListAdminsResponseSchema>;

export const CreateAdminRequestSchema = z.strictObject({
  email: AdminLoginRequestSchema.shape.email,
  role: AdminRoleSchema,
});
export type CreateAdminRequest = z.infer<typeof CreateAdminRequestSchema>;

const changedAdmin = z.object({ admin: AdminListItemSchema });

export const CreateAdminResponseSchema = changedAdmin.extend({
  /** The page on which the new member of staff sets a password before `expiresAt`. */
  setupUrl: z.url(),
  expiresAt: dateTime(),
});
export type CreateAdminResponse = z.infer<typeof CreateAdminResponseSchema>;

export const ChangeAdminRoleRequestSchema = z.strictObject({ role: AdminRoleSchema });
export type ChangeAdminRoleRequest = z.infer<typeof ChangeAdminRoleRequestSchema>;
export const ChangeAdminRoleResponseSchema = changedAdmin;
export type ChangeAdminRoleResponse = z.infer<typeof ChangeAdminRoleResponseSchema>;

export const DeactivateAdminResponseSchema = changedAdmin;
export type DeactivateAdminResponse = z.infer<typeof DeactivateAdminResponseSchema>;

/** Takes the second factor off an account whose owner lost it. */
export const ResetAdminTotpRequestSchema = z.strictObject({ reason: text({ min: 3, max: 200 }) });
export type ResetAdminTotpRequest = z.infer<typeof ResetAdminTotpRequestSchema>;
export const ResetAdminTotpResponseSchema = changedAdmin;
export type ResetAdminTotpResponse = z.infer<typeof ResetAdminTotpResponseSchema>;
