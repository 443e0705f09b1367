/*
 * Checks card payments and address search through requests to the sandbox. The tests sign in with
 * as, steer the sandbox with control and act on the bank's page with atBank. Failures are arranged
 * before the request they should hit, so the order of the calls matters.
 */
import { randomUUID } from "node:crypto";
import {
  CreateTaskResponseSchema,
  InitAddCardResponseSchema,
  TaskPaymentLinkResponseSchema,
} from "@quorvel/contract";
import { expect, test } from "vitest";
import { ANNA, IGOR } from "./seed/people";
import { tellStories } from "./stories";

const { control, as, upload, atBank } = tellStories();

const tomorrow = new Date(Date.now() + 24 * 60 * 60_000).toISOString();
const courier = {
  category: "COURIER",
  title: "Забрать документы",
  address: "Тверь, ул. Советская, 14",
  location: { lat: 56.8587, lng: 35.9176 },
  scheduledDate: tomorrow.slice(0, 10),
  scheduledTime: "12:00",
  estimatedHours: 1,
  pricePerformer: 501,
};

test("a task is created once although the answer got lost, and the search begins when it is paid", async () => {
  const anna = await as(ANNA);
  const briefPhotos = [await upload(anna, "/tasks/photos/presign", { purpose: "brief" })];
  const create = { ...courier, briefPhotos };
  // Both attempts send this same key, by which the second is recognised as a repeat of the first.
  const key = { "x-idempotency-key": randomUUID() };
  // The request is carried out and then its answer is dropped, so the client sees an error
  // although the task exists.
  await control.intercept({ path: "/tasks", drop: "after" });
  await expect(anna("POST", "/tasks", create, key)).rejects.toThrow();
  const made = CreateTaskResponseSchema.parse((await anna("POST", "/tasks", create, key)).body);
  // pricePerformer is in rubles: 501 is 50_100 kopecks, and 7_515 on top makes 57_615.
  expect(made).toMatchObject({ paymentStatus: "init", priceTotalKop: 57_615 });
  const mine = (await anna("GET", "/tasks/my-active")).body as { items: { title: string }[] };
  expect(mine.items.filter(({ title }) => title === courier.title)).toHaveLength(1);

  const told = async () =>
    (await (await as(IGOR))("GET", "/users/me/notifications?limit=20")).body as {
      items: { eventCode: string; context: object }[];
    };
  // The task exists but is unpaid, so the performer must not have heard of it yet.
  expect((await told()).items).toEqual([]);
  const status = async () =>
    ((await anna("GET", `/tasks/${made.taskId}`)).body as { task: object }).task;

  await atBank(made.paymentUrl ?? "", "refuse");
  expect(await status()).toMatchObject({ paymentStatus: "failed", nextEscalationAt: null });
  // A refused payment leaves the task in place, and a new link pays for the same task.
  const again = await anna("POST", `/tasks/${made.taskId}/payment-link`, {});
  await atBank(TaskPaymentLinkResponseSchema.parse(again.body).paymentUrl ?? "", "confirm");
  expect(await status()).toMatchObject({
    paymentStatus: "authorized",
    nextEscalationKind: "radius_expansion",
  });
  // toMatchObject also checks the length of an array, so a second notification would fail here.
  expect((await told()).items).toMatchObject([
    { eventCode: "task_new_nearby", context: { taskId: made.taskId } },
  ]);
});

test("a saved card pays without a page until the bank refuses it", async () => {
  const anna = await as(ANNA);
  const bind = async () =>
    InitAddCardResponseSchema.parse((await anna("POST", "/cards/init-add", {})).body);
  const finalize = async (key: string) => (await anna("POST", `/cards/${key}/finalize`, {})).body;

  await control.failPayments();
  const refused = await bind();
  // Nothing has happened on the bank's page yet, so the arranged failure shows up after the
  // confirmation below.
  expect(await finalize(refused.requestKey)).toEqual({ status: "pending" });
  await atBank(refused.paymentUrl, "confirm", "number=4000+0000+0000+0002&expires=12/30");
  expect(await finalize(refused.requestKey)).toEqual({ status: "failed", reason: "rejected" });
  // The same card now succeeds, so failPayments affected one attempt and not the card.
  const bound = await bind();
  await atBank(bound.paymentUrl, "confirm", "number=4000+0000+0000+0002&expires=12/30");
  expect(await finalize(bound.requestKey)).toMatchObject({ status: "ready" });
  expect((await anna("GET", "/cards")).body).toMatchObject({
    cards: [{ panMasked: "400000******0002", cardType: "VISA", expDate: "1230", isDefault: true }],
  });

  expect((await anna("POST", "/tasks", courier)).body).toMatchObject({
    paymentStatus: "authorized",
  });
  // A refusal of the saved card doesn't fail the request: the task is made, still unpaid.
  await control.failPayments();
  expect((await anna("POST", "/tasks", courier)).body).toMatchObject({ paymentStatus: "init" });
});

test("an address is found by the way people write it, and by its point on the map", async () => {
  const anna = await as(ANNA);
  const suggest = async (text: string) => {
    const { body } = await anna("GET", `/addresses/suggest?q=${encodeURIComponent(text)}`);
    return (body as { suggestions: { value: string; components: Record<string, number> }[] })
      .suggestions;
  };
  const [found] = await suggest("советская 14");
  expect(found).toMatchObject({ value: "Тверь, ул. Советская, 14", components: { qcGeo: 0 } });
  // The query has "е" where the street has "ё", and abbreviations without dots. The empty objects
  // leave the last three entries open but fix the number of suggestions at five.
  expect(await suggest("г Тверь, ул Трехсвят")).toMatchObject([
    { value: "Тверь, ул. Трёхсвятская", components: { qcGeo: 2 } },
    { value: "Тверь, ул. Трёхсвятская, 1" },
    {},
    {},
    {},
  ]);
  expect(await suggest("Нет такой улицы")).toEqual([]);

  // The names differ between the two requests: suggest answers with geoLat and geoLon, while the
  // reverse search takes lat and lng.
  const point = { lat: found?.components.geoLat, lng: found?.components.geoLon };
  const near = { ...point, radiusMeters: 100, count: 1 };
  expect((await anna("POST", "/addresses/reverse-geocode", near)).body).toMatchObject({
    suggestions: [{ value: "Тверь, ул. Советская, 14" }],
  });
});

test("never more is charged than was held, even if the task's price is changed", async () => {
  // Only the total is overridden here, so it need not agree with the task's other prices.
  const fields = { priceTotalKop: 100_000 };
  const { taskId } = await control.addTask({ customer: ANNA, status: "paid_out", fields });
  const { body } = await (await as(ANNA))("GET", `/users/me/payments?taskId=${taskId}`);
  expect(body).toMatchObject({ items: [{ chargedKop: 100_000, refundedKop: 0 }] });
});
