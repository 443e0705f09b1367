import { z } from "zod";
import { dateTime, text, uuid } from "../common";
import { anything, changesAnything, pageLimit } from "./common";

/** Settings that staff change while the server runs, for everybody or for one zone. */

export const AdminSettingsListQuerySchema = z.object({
  group: z
    .string()
    .regex(/^[a-z_]+$/)
    .optional(),
});
export type AdminSettingsListQuery = z.infer<typeof AdminSettingsListQuerySchema>;

const lastChange = {
  version: z.number().int(),
  updatedAt: dateTime(),
  updatedByAdminId: uuid().nullable(),
};

export const AdminSettingsListItemSchema = z.object({
  key: z.string(),
  value: anything(),
  /** The type of `value`. No schema here checks it. */
  valueSchema: z.enum(["int", "decimal", "bool", "string", "string_array"]),
  description: z.string().nullable(),
  killSwitchEnabled: z.boolean(),
  isKillSwitchable: z.boolean(),
  ...lastChange,
});
export type AdminSettingsListItem = z.infer<typeof AdminSettingsListItemSchema>;

export const AdminSettingsListResponseSchema = z.object({
  items: z.array(AdminSettingsListItemSchema),
});
export type AdminSettingsListResponse = z.infer<typeof AdminSettingsListResponseSchema>;

const reason = () => text({ min: 1, max: 500 });
const NOTHING_TO_CHANGE = "value или killSwitchEnabled должен быть передан";

export const AdminSettingUpdateBodySchema = z
  .object({ value: anything(), killSwitchEnabled: z.boolean().optional(), reason: reason() })
  .refine(({ reason, ...changes }) => changesAnything(changes), NOTHING_TO_CHANGE);
export type AdminSettingUpdateBody = z.infer<typeof AdminSettingUpdateBodySchema>;

export const AdminSettingHistoryQuerySchema = z.object({ limit: pageLimit(200, 50) });
export type AdminSettingHistoryQuery = z.infer<typeof AdminSettingHistoryQuerySchema>;

export const AdminSettingHistoryItemSchema = z.object({
  id: uuid(),
  action: z.enum(["create", "update", "kill_switch"]),
  valueBefore: anything(),
  valueAfter: anything(),
  killSwitchBefore: z.boolean().nullable(),
  killSwitchAfter: z.boolean().nullable(),
  versionBefore: z.number().int().nullable(),
  versionAfter: z.number().int().nullable(),
  adminId: uuid().nullable(),
  reason: z.string().nullable(),
  changedAt: dateTime(),
});
export type AdminSettingHistoryItem = z.infer<typeof AdminSettingHistoryItemSchema>;

export const AdminSettingHistoryResponseSchema = z.object({
  items: z.array(AdminSettingHistoryItemSchema),
});
export type AdminSettingHistoryResponse = z.infer<typeof AdminSettingHistoryResponseSchema>;

export const AdminZoneOverridesListItemSchema = z.object({
  zoneCode: z.string(),
  settingKey: z.string(),
  value: anything(),
  killSwitchEnabled: z.boolean().nullable(),
  ...lastChange,
});
export type AdminZoneOverridesListItem = z.infer<typeof AdminZoneOverridesListItemSchema>;

export const AdminZoneOverridesListResponseSchema = z.object({
  items: z.array(AdminZoneOverridesListItemSchema),
});
export type AdminZoneOverridesListResponse = z.infer<typeof AdminZoneOverridesListResponseSchema>;

export const AdminZoneOverrideUpsertBodySchema = z
  .object({ value: anything(), killSwitchEnabled: z.boolean().nullish(), reason: reason() })
  .refine(({ reason, ...changes }) => changesAnything(changes), NOTHING_TO_CHANGE);
export type AdminZoneOverrideUpsertBody = z.infer<typeof AdminZoneOverrideUpsertBodySchema>;

export const AdminZoneOverrideDeleteBodySchema = z.object({ reason: reason() });
export type AdminZoneOverrideDeleteBody = z.infer<typeof AdminZoneOverrideDeleteBodySchema>;
