import { randomUUID } from "node:crypto";
import { CreateSupportTicketResponseSchema } from "@quorvel/contract";
import { expect, test } from "vitest";
import { ANNA, IGOR } from "./seed/people";
import { tellStories } from "./stories";

const { control, as, upload } = tellStories();
const HOME = { lat: 56.8587, lng: 35.9176 };

const conflict = (code: string) => ({ status: 409, body: { code } });

test("a task goes from the performer's way to the review, and each step is open to one side only", async () => {
  const { taskId } = await control.addTask({ customer: ANNA, performer: IGOR });
  const path = `/tasks/${taskId}`;
  const anna = await as(ANNA);
  const igor = await as(IGOR);

  expect(await anna("POST", `${path}/start`, { location: HOME })).toMatchObject({ status: 403 });
  const far = await igor("POST", `${path}/start`, { location: { lat: 56.8, lng: 35.9 } });
  expect(far).toMatchObject({ status: 422, body: { code: "GPS_OUT_OF_RADIUS" } });
  expect((await igor("POST", `${path}/start`, { location: HOME })).status).toBe(200);
  expect(await anna("POST", `${path}/confirm`, {})).toMatchObject(conflict("WRONG_STATUS"));

  const foreign = { completionPhotos: [`tasks/${taskId}/completion/${randomUUID()}.jpg`] };
  expect(await igor("PATCH", `${path}/complete`, foreign)).toMatchObject({
    status: 403,
    body: { code: "PHOTO_KEY_NOT_AUTHORIZED" },
  });
  const done = { completionPhotos: [await upload(igor, `${path}/photos/presign`)] };
  await control.requestSelfie({ taskId });
  expect(await igor("PATCH", `${path}/complete`, done)).toMatchObject(
    conflict("SELFIE_CHECK_PENDING"),
  );
  const selfie = await upload(igor, `${path}/selfie-check/presign`, {});
  await igor("POST", `${path}/selfie-check/submit`, { selfieKey: selfie });
  await control.judgeSelfie({ taskId, verdict: "passed" });
  expect((await igor("GET", path)).body).toMatchObject({
    task: { activeSelfieCheckPending: false, selfieCheckPassedForThisTask: true },
  });
  expect((await igor("PATCH", `${path}/complete`, done)).status).toBe(200);

  expect((await anna("POST", `${path}/confirm`, {})).status).toBe(200);
  expect((await anna("POST", `${path}/review`, { rating: 5 })).status).toBe(200);
  for (const [ask, role] of [[anna, "customer"] as const, [igor, "performer-accepted"] as const]) {
    expect((await ask("GET", path)).body).toMatchObject({
      role,
      task: { status: "confirming", review: { rating: 5 } },
    });
  }
});

test("a cargo task can be completed only after the cargo was received and handed over", async () => {
  const { taskId } = await control.addTask({ customer: ANNA, performer: IGOR, withRoute: true });
  const igor = await as(IGOR);
  const path = `/tasks/${taskId}`;
  const clientRecordedAt = "2026-12-20T12:00:00+03:00";
  const { route } = await control.task({ taskId });
  const fact = (kind: string, more = {}) => ({
    id: randomUUID(),
    kind,
    clientRecordedAt,
    location: HOME,
    places: 1,
    condition: "no_visible_damage",
    remarks: null,
    ...more,
  });

  const [first, second] = route;
  if (!first || !second) throw new Error("The sample route has two points");
  await igor("POST", `${path}/start`, { routeSeq: 1, location: first.location, clientRecordedAt });
  const again = { routeSeq: 1, location: first.location, clientRecordedAt };
  expect(await igor("POST", `${path}/start`, again)).toMatchObject(conflict("WRONG_STATUS"));

  const arrive = (seq: number) => igor("POST", `${path}/route/${seq}/arrive`, { location: HOME });
  expect((await arrive(1)).body).toMatchObject({ firstArrival: true, arrivedCount: 1 });
  const damaged = fact("received", {
    condition: "cargo_damaged",
    remarks: "Царапина",
    photosExpected: true,
  });
  expect((await igor("POST", `${path}/route/1/cargo`, damaged)).status).toBe(200);
  const photo = await upload(igor, `${path}/route/cargo/${damaged.id}/photos/presign`);

  const complete = () => igor("PATCH", `${path}/complete`, { completionPhotos: [photo] });
  expect(await complete()).toMatchObject(conflict("CARGO_FACTS_REQUIRED"));
  await arrive(2);
  await igor("POST", `${path}/route/2/cargo`, fact("delivered"));
  expect(await complete()).toMatchObject(conflict("CARGO_DAMAGE_PHOTO_REQUIRED"));
  await igor("POST", `${path}/route/1/cargo`, { ...damaged, photos: [photo] });
  expect((await control.task({ taskId })).facts).toHaveLength(2);
  expect((await complete()).status).toBe(200);
  expect((await igor("GET", `${path}/waybill`)).body).toMatchObject({ reason: "completed" });
});

test("an action that waited for the network is refused when the task has changed", async () => {
  const { taskId } = await control.addTask({ customer: ANNA, performer: IGOR });
  const igor = await as(IGOR);
  const start = { location: HOME, clientRecordedAt: "2026-12-20T12:00:00Z" };
  const path = `/tasks/${taskId}/start`;

  expect((await igor("POST", path, start)).body).not.toHaveProperty("reconciled");
  expect((await igor("POST", path, start)).body).toMatchObject({ reconciled: true });
  await control.moveTask({ taskId, status: "cancelled_by_customer" });
  expect(await igor("POST", path, start)).toMatchObject({
    status: 409,
    body: { code: "TASK_STATE_CHANGED", reason: "cancelled_by_customer" },
  });
});

test("a chat keeps a message once, however often it is sent, and sorts by the time of writing", async () => {
  const { taskId } = await control.addTask({ customer: ANNA, performer: IGOR });
  const igor = await as(IGOR);
  const anna = await as(ANNA);
  const path = `/tasks/${taskId}/messages`;

  await control.sendMessage({ taskId, phone: ANNA, body: "Вы где?" });
  const waited = {
    body: "Выезжаю",
    clientMessageId: randomUUID(),
    clientRecordedAt: "2026-12-20T12:00:00+03:00",
  };
  const first = await igor("POST", path, waited);
  expect((await igor("POST", path, waited)).body).toEqual(first.body);
  expect((await anna("GET", path)).body).toMatchObject({
    items: [{ body: "Выезжаю", sentAt: "2026-12-20T09:00:00.000Z" }, { body: "Вы где?" }],
    hasMore: false,
  });
  expect((await anna("GET", `${path}/unread-count`)).body).toEqual({ count: 1 });

  await control.moveTask({ taskId, status: "completed" });
  const late = { body: "Спасибо", clientMessageId: randomUUID() };
  expect(await igor("POST", path, late)).toMatchObject(conflict("CHAT_CLOSED"));
});

test("the user reads support's answer in a ticket and writes again", async () => {
  const anna = await as(ANNA);
  const question = { firstMessageKind: "text", text: "Где мой чек?" };
  const { body } = await anna("POST", "/support/tickets", question);
  const { ticketId } = CreateSupportTicketResponseSchema.parse(body);
  const unread = async () => (await anna("GET", "/support/unread-count")).body;

  await control.replyToTicket({ ticketId, text: "В разделе «Документы»" });
  expect(await unread()).toEqual({ count: 1 });
  await anna("POST", `/support/tickets/${ticketId}/messages/read`);
  expect(await unread()).toEqual({ count: 0 });
  await anna("POST", `/support/tickets/${ticketId}/messages`, { kind: "text", text: "Спасибо" });
  expect((await anna("GET", `/support/tickets/${ticketId}`)).body).toMatchObject({
    status: "in_progress",
    messages: [{ senderType: "user" }, { senderType: "admin" }, { text: "Спасибо" }],
  });
});

test("every answer to a GET request fits the contract", async () => {
  const anna = await as(ANNA);
  const igor = await as(IGOR);
  const { taskId } = await control.addTask({ customer: ANNA, performer: IGOR, withRoute: true });
  const open = await control.addTask({ customer: ANNA, withRoute: true });
  const reads = [
    "/app/features",
    "/categories/active?city=%D0%A2%D0%B2%D0%B5%D1%80%D1%8C",
    "/cards",
    "/payouts/active",
    "/payouts/history?limit=20",
    "/payouts/sbp-banks",
    "/replacement-credits",
    "/tasks/feed",
    "/tasks/performers-available",
    "/users/me/cancellations?limit=20",
    "/users/me/npd-receipts/received",
    "/users/me/performer/ip-status",
    "/users/me/performer/work-mode",
    "/users/me/subcategory-access",
    "/support/tickets",
    "/support/unread-count",
    `/support/tickets/by-task/${taskId}`,
    "/tasks/my-active?role=customer",
    "/tasks/my-active?role=performer&filter=history&outcome=all&period=30d",
    `/tasks/${taskId}`,
    `/tasks/${taskId}/incident`,
    `/tasks/${taskId}/messages?limit=30`,
    `/tasks/${taskId}/performer-location`,
    `/tasks/${taskId}/price-offer`,
    `/tasks/${taskId}/questions`,
    `/tasks/${taskId}/route`,
    `/tasks/${open.taskId}/route`,
    `/tasks/${open.taskId}`,
    "/users/me/business-identity",
    "/users/me/closing-documents",
    "/users/me/customer-stats",
    "/users/me/fiscal-receipts?kind=income&period=90d",
    "/users/me/hold-policy",
    "/users/me/identity-verification",
    "/users/me/legal-entity/config",
    "/users/me/limits",
    "/users/me/notifications?limit=20",
    "/users/me/operator-measures",
    "/users/me/payments?period=all&status=all",
    "/users/me/payout-status",
    "/users/me/performer-stats",
    "/users/me/self-employed/lknpd/status",
    "/users/me/service-acts",
    "/users/me/settlement-statements",
    "/users/me/staff-notifications/binding",
  ];
  for (const ask of [anna, igor]) {
    for (const path of reads) expect([path, (await ask("GET", path)).status]).toEqual([path, 200]);
  }
});
