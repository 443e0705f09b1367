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
import {
  AdminUserPaymentsResponseSchema,
  ListAdminUserPaymentsRequestSchema,
  ListAdminUserTasksRequestSchema,
} from "./user-activity";
import { ListAdminUsersRequestSchema } from "./users";

const id = "0B7c1a52-93de-4f7a-8c11-2f6d5e4a9b30";
const announcement = { type: "service", title: "Работы", body: "Ночью", priority: "low" };
const toAll = { ...announcement, targetType: "all" };
const toZone = { ...announcement, targetType: "geo_zone", targetGeoZoneId: id };
const reason = "Проверка";

/** The errors of a refused value, as "path: message"; an accepted value as the schema reads it. */
function read<T>(schema: Schema<T>, value: unknown) {
  const { data, error } = schema.safeParse(value);
  return error ? error.issues.map(({ path, message }) => `${path.join(".")}: ${message}`) : data;
}

test.each<[object, Schema<unknown>, object]>([
  [
    { email: " a@b.ru ", password: " " },
    AdminLoginRequestSchema,
    { email: "a@b.ru", password: " " },
  ],
  [{ isBlocked: "false" }, ListAdminUsersRequestSchema, { isBlocked: false, limit: 20 }],
  [{ q: " Яна ", limit: "50" }, ListAdminUsersRequestSchema, { q: "Яна", limit: 50 }],
  [{ phone: " +79001234567\n" }, CreatePilotInviteRequestSchema, { phone: "+79001234567" }],
  [
    { slaBreached: "false", assignee: id },
    AdminSupportTicketsQuerySchema,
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
    { unreadOnly: "true", includeArchived: "TRUE" },
    AdminNotificationListRequestSchema,
    { unreadOnly: true, includeArchived: false, limit: 50 },
  ],
])("reads the query %j", (query, schema, meant) => {
  expect(read(schema, query)).toEqual(meant);
});

test.each<[unknown, Schema<unknown>]>([
  [{ value: null, reason: " " }, AdminSettingUpdateBodySchema],
  [{ killSwitchEnabled: null, reason }, AdminZoneOverrideUpsertBodySchema],
  [{ category: null }, UpdateSupportTicketRequestSchema],
  [{ isActive: false }, UpdateSupportCategoryRequestSchema],
  [{ reason: "   " }, AdminNotificationArchiveRequestSchema],
  ["quorvel://home", AnnouncementDeepLinkSchema],
  ["https://quorvel.example/home", AnnouncementDeepLinkSchema],
  [toAll, CreateAnnouncementRequestSchema],
  [{ ...toZone, scheduledAt: "2026-12-31T10:00:00Z" }, CreateAnnouncementRequestSchema],
  [{ ...toZone, scheduledAt: "2026-12-31T10:00:00.5+03:00" }, CreateAnnouncementRequestSchema],
  [{ ...toZone, scheduledAt: "2026-12-31T10:00:00-03" }, CreateAnnouncementRequestSchema],
])("passes unchanged: %j", (value, schema) => {
  expect(read(schema, value)).toEqual(value);
});

const WRONG_CODE = "code: Код должен состоять ровно из 6 цифр";
const WRONG_PHONE = "phone: Некорректный номер телефона";
const NO_SETTING = ": value или killSwitchEnabled должен быть передан";
const WRONG_ASSIGNEE = "assignee: assignee должен быть 'me', 'unassigned' или UUID admin'а";
const WRONG_LINK =
  ": deepLink должен быть внутренней ссылкой (quorvel:// или https://quorvel.example/)";

test.each<[unknown, Schema<unknown>, string[]]>([
  [
    { email: "anna", password: "" },
    AdminLoginRequestSchema,
    ["email: Некорректный email", "password: Пароль обязателен"],
  ],
  [{ code: "123456\n" }, AdminTotpRequestSchema, [WRONG_CODE]],
  [{ code: "1234567" }, AdminTotpRequestSchema, [WRONG_CODE]],
  [
    { token: "A".repeat(64), password: "одиннадцать" },
    AdminSetupRedeemRequestSchema,
    ["token: Некорректный setup-токен", "password: Пароль должен быть не короче 12 символов"],
  ],
  [{ limit: "5" }, ListAdminUsersRequestSchema, ["q: Требуется q или isBlocked"]],
  [
    { limit: "2.5" },
    ListAdminUsersRequestSchema,
    ["limit: Invalid input: expected int, received number", "q: Требуется q или isBlocked"],
  ],
  [{ q: "  я " }, ListAdminUsersRequestSchema, ["q: Минимум 3 символа"]],
  [{ reason }, AdminSettingUpdateBodySchema, [NO_SETTING]],
  [{ reason, zone: "tver" }, AdminZoneOverrideUpsertBodySchema, [NO_SETTING]],
  [{ phone: "89001234567" }, CreatePilotInviteRequestSchema, [WRONG_PHONE]],
  [{ phone: "+7900123456" }, CreatePilotInviteRequestSchema, [WRONG_PHONE]],
  [{ assignee: "ME" }, AdminSupportTicketsQuerySchema, [WRONG_ASSIGNEE]],
  [
    { assignee: `${id}0` },
    AdminSupportTicketsQuerySchema,
    ["assignee: Too big: expected string to have <=36 characters", WRONG_ASSIGNEE],
  ],
  [{ status: "closed" }, UpdateSupportTicketRequestSchema, [": Нечего обновлять"]],
  [{ code: "MONEY" }, UpdateSupportCategoryRequestSchema, [": Нечего обновлять"]],
  ["quorvel-demo://home", AnnouncementDeepLinkSchema, [WRONG_LINK]],
  ["https://quorvel.example.evil.ru/", AnnouncementDeepLinkSchema, [WRONG_LINK]],
  [
    { ...toZone, targetGeoZoneId: undefined },
    CreateAnnouncementRequestSchema,
    ["targetGeoZoneId: targetGeoZoneId обязателен при targetType=geo_zone"],
  ],
  [
    { ...toZone, targetType: "all" },
    CreateAnnouncementRequestSchema,
    ["targetGeoZoneId: targetGeoZoneId недопустим при targetType=all"],
  ],
  [
    { ...toZone, targetGeoZoneId: "tver" },
    CreateAnnouncementRequestSchema,
    ["targetGeoZoneId: Invalid GUID"],
  ],
])("refuses and says why: %j", (value, schema, faults) => {
  expect(read(schema, value)).toEqual(faults);
});

test.each<[unknown, Schema<unknown>]>([
  [{ isBlocked: "TRUE" }, ListAdminUsersRequestSchema],
  [{ q: "Анна", sort: "name" }, ListAdminUsersRequestSchema],
  [{ role: "customer", "status[]": [] }, ListAdminUserTasksRequestSchema],
  [{ role: "customer", "status[]": "expired" }, ListAdminUserPaymentsRequestSchema],
  [{ reason: "   девять 9   " }, AdminUserBlockRequestSchema],
  [{ killSwitchEnabled: null, reason }, AdminSettingUpdateBodySchema],
  [{ unreadOnly: true }, AdminNotificationListRequestSchema],
  [{ code: "MONEY2", titleRu: "Деньги" }, CreateSupportCategoryRequestSchema],
  [{ ...toAll, scheduledAt: "2026-12-31T10:00:00" }, CreateAnnouncementRequestSchema],
  [{ ...toAll, scheduledAt: "2026-12-31T10:00:00+24" }, CreateAnnouncementRequestSchema],
])("refuses: %j", (value, schema) => {
  expect(schema.safeParse(value).success).toBe(false);
});

test("a staff member's record has their place, and takes only a web address for the picture", () => {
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

test("a customer's payments don't contain the performer's amounts", () => {
  const summary = { role: "customer", paid: 5, refunded: 0, net: 5, activeAuthorizations: 0 };
  const payments = { role: "customer", summary, items: [], nextCursor: null };
  expect(read(AdminUserPaymentsResponseSchema, payments)).toEqual(payments);
  expect(read(AdminUserPaymentsResponseSchema, { ...payments, role: "performer" })).toContain(
    'summary.role: Invalid input: expected "performer"',
  );
});
