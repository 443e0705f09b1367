import { expect, test } from "vitest";
import type { Schema } from "../common";
import { AnnouncementDeepLinkSchema, CreateAnnouncementRequestSchema } from "./announcements";
import {
  AdminNotificationArchiveRequestSchema,
  AdminNotificationListRequestSchema,
} from "./notifications";
import { CreatePilotInviteRequestSchema } from "./pilot";
import {
  AdminSettingUpdateBodySchema,
  AdminZoneOverrideUpsertBodySchema,
} from "./runtime-settings";
import {
  AdminLoginRequestSchema,
  AdminMeResponseSchema,
  AdminSetupRedeemRequestSchema,
  AdminTotpRequestSchema,
} from "./sign-in";
import {
  CreateSupportCategoryRequestSchema,
  UpdateSupportCategoryRequestSchema,
} from "./support-categories";
import { AdminSupportTicketsQuerySchema } from "./support-inbox";
import { UpdateSupportTicketRequestSchema } from "./support-ticket";
import { AdminUserBlockRequestSchema } from "./user-actions";
import { ListAdminUsersRequestSchema } from "./users";

const id = "0B7c1a52-93de-4f7a-8c11-2f6d5e4a9b30";
const announcement = { type: "service", title: "Работы", body: "Ночью", priority: "low" };
const toAll = { ...announcement, targetType: "all" };
const toZone = { ...announcement, targetType: "geo_zone", targetGeoZoneId: id };
const reason = "Проверка";

/** A refused value as the places and messages of its faults, an accepted one as it was read. */
function read<T>(schema: Schema<T>, value: unknown) {
  const { data, error } = schema.safeParse(value);
  return error ? error.issues.map(({ path, message }) => `${path.join(".")}: ${message}`) : data;
}

test.each<[Schema<unknown>, object, object]>([
  [
    AdminLoginRequestSchema,
    { email: " a@b.ru ", password: " " },
    { email: "a@b.ru", password: " " },
  ],
  [ListAdminUsersRequestSchema, { isBlocked: "false" }, { isBlocked: false, limit: 20 }],
  [ListAdminUsersRequestSchema, { q: " Яна ", limit: "50" }, { q: "Яна", limit: 50 }],
  [CreatePilotInviteRequestSchema, { phone: " +79001234567\n" }, { phone: "+79001234567" }],
  [
    AdminSupportTicketsQuerySchema,
    { slaBreached: "false", assignee: id },
    {
      slaBreached: true,
      assignee: id,
      status: ["open", "in_progress", "reopened"],
      sort: "last_message_at",
      order: "desc",
      limit: 50,
    },
  ],
  [
    AdminNotificationListRequestSchema,
    { unreadOnly: "true", includeArchived: "TRUE" },
    { unreadOnly: true, includeArchived: false, limit: 50 },
  ],
])("what staff ask is read as it was meant: %#", (schema, query, meant) => {
  expect(read(schema, query)).toEqual(meant);
});

test.each<[Schema<unknown>, unknown]>([
  [AdminSettingUpdateBodySchema, { value: null, reason: " " }],
  [AdminZoneOverrideUpsertBodySchema, { killSwitchEnabled: null, reason }],
  [UpdateSupportTicketRequestSchema, { category: null }],
  [UpdateSupportCategoryRequestSchema, { isActive: false }],
  [AdminNotificationArchiveRequestSchema, { reason: "   " }],
  [AnnouncementDeepLinkSchema, "quorvel://home"],
  [AnnouncementDeepLinkSchema, "https://quorvel.example/home"],
  [CreateAnnouncementRequestSchema, toAll],
  [CreateAnnouncementRequestSchema, { ...toZone, scheduledAt: "2026-12-31T10:00:00Z" }],
  [CreateAnnouncementRequestSchema, { ...toZone, scheduledAt: "2026-12-31T10:00:00.5+03:00" }],
  [CreateAnnouncementRequestSchema, { ...toZone, scheduledAt: "2026-12-31T10:00:00-03" }],
])("passes unchanged: %#", (schema, value) => {
  expect(read(schema, value)).toEqual(value);
});

const WRONG_CODE = "code: Код должен состоять ровно из 6 цифр";
const WRONG_PHONE = "phone: Некорректный номер телефона";
const NO_SETTING = ": value или killSwitchEnabled должен быть передан";
const WRONG_ASSIGNEE = "assignee: assignee должен быть 'me', 'unassigned' или UUID admin'а";
const WRONG_LINK =
  ": deepLink должен быть внутренней ссылкой (quorvel:// или https://quorvel.example/)";

test.each<[Schema<unknown>, unknown, string[]]>([
  [
    AdminLoginRequestSchema,
    { email: "anna", password: "" },
    ["email: Некорректный email", "password: Пароль обязателен"],
  ],
  [AdminTotpRequestSchema, { code: "123456\n" }, [WRONG_CODE]],
  [AdminTotpRequestSchema, { code: "1234567" }, [WRONG_CODE]],
  [
    AdminSetupRedeemRequestSchema,
    { token: "A".repeat(64), password: "одиннадцать" },
    ["token: Некорректный setup-токен", "password: Пароль должен быть не короче 12 символов"],
  ],
  [ListAdminUsersRequestSchema, { limit: "5" }, ["q: Требуется q или isBlocked"]],
  [ListAdminUsersRequestSchema, { q: "  я " }, ["q: Минимум 3 символа"]],
  [AdminSettingUpdateBodySchema, { reason }, [NO_SETTING]],
  [AdminZoneOverrideUpsertBodySchema, { reason, zone: "tver" }, [NO_SETTING]],
  [CreatePilotInviteRequestSchema, { phone: "89001234567" }, [WRONG_PHONE]],
  [CreatePilotInviteRequestSchema, { phone: "+7900123456" }, [WRONG_PHONE]],
  [AdminSupportTicketsQuerySchema, { assignee: "ME" }, [WRONG_ASSIGNEE]],
  [
    AdminSupportTicketsQuerySchema,
    { assignee: `${id}0` },
    ["assignee: Too big: expected string to have <=36 characters", WRONG_ASSIGNEE],
  ],
  [UpdateSupportTicketRequestSchema, { status: "closed" }, [": Нечего обновлять"]],
  [UpdateSupportCategoryRequestSchema, { code: "MONEY" }, [": Нечего обновлять"]],
  [AnnouncementDeepLinkSchema, "quorvel-demo://home", [WRONG_LINK]],
  [AnnouncementDeepLinkSchema, "https://quorvel.example.evil.ru/", [WRONG_LINK]],
  [
    CreateAnnouncementRequestSchema,
    { ...toZone, targetGeoZoneId: undefined },
    ["targetGeoZoneId: targetGeoZoneId обязателен при targetType=geo_zone"],
  ],
  [
    CreateAnnouncementRequestSchema,
    { ...toZone, targetType: "all" },
    ["targetGeoZoneId: targetGeoZoneId недопустим при targetType=all"],
  ],
  [
    CreateAnnouncementRequestSchema,
    { ...toZone, targetGeoZoneId: "tver" },
    ["targetGeoZoneId: Invalid GUID"],
  ],
])("refuses and says why: %#", (schema, value, faults) => {
  expect(read(schema, value)).toEqual(faults);
});

test.each<[Schema<unknown>, unknown]>([
  [ListAdminUsersRequestSchema, { isBlocked: "TRUE" }],
  [ListAdminUsersRequestSchema, { q: "Анна", sort: "name" }],
  [AdminUserBlockRequestSchema, { reason: "   девять 9   " }],
  [AdminSettingUpdateBodySchema, { killSwitchEnabled: null, reason }],
  [AdminNotificationListRequestSchema, { unreadOnly: true }],
  [CreateSupportCategoryRequestSchema, { code: "MONEY2", titleRu: "Деньги" }],
  [CreateAnnouncementRequestSchema, { ...toAll, scheduledAt: "2026-12-31T10:00:00" }],
  [CreateAnnouncementRequestSchema, { ...toAll, scheduledAt: "2026-12-31T10:00:00+24" }],
])("refuses: %#", (schema, value) => {
  expect(schema.safeParse(value).success).toBe(false);
});

test("the own record of staff tells where they are and shows a picture from the web only", () => {
  const me = { id, email: "a@b.ru", role: "admin-owner", totpEnrolled: true, displayName: "Анна" };
  const avatarUrl = "HTTPS://quorvel.example/a.png";
  expect(read(AdminMeResponseSchema, { ...me, avatarUrl })).toHaveProperty(
    "environment",
    "production",
  );
  expect(read(AdminMeResponseSchema, { ...me, avatarUrl: "ftp://quorvel.example/a.png" })).toEqual([
    "avatarUrl: URL must use http(s) scheme",
  ]);
});
