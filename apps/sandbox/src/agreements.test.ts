/*
 * Runs three kinds of agreement between a customer and a performer through the sandbox's API:
 * questions on a task, a change of its price, and a dispute about the result, then checks the
 * waybill that follows the task. Each test adds its own task through `control`, which also moves
 * time and status, and then sends requests as the two people. Statuses and bodies are compared
 * from both sides, since the customer and the performer may see different data. Money in the
 * expectations is in kopecks, while offers are sent in rubles.
 */
import {
  AskTaskQuestionResponseSchema,
  RespondToPriceOfferResponseSchema,
  type TaskPriceOfferResponse,
} from "@quorvel/contract";
import { expect, test } from "vitest";
import { ANNA, IGOR } from "./seed/people";
import { tellStories } from "./stories";

const { control, as, upload, atBank } = tellStories();
/**
 * Both parts are cut from one ISO string, so they are in UTC: "2030-05-01T14:05:00.000Z" gives
 * "2030-05-01" and "14:05". One instant for both keeps them consistent across midnight.
 */
const inHours = (hours: number) => {
  const at = new Date(Date.now() + hours * 60 * 60_000).toISOString();
  return { scheduledDate: at.slice(0, 10), scheduledTime: at.slice(11, 16) };
};

test("a performer asks three questions, phone numbers stay hidden, the customer answers once", async () => {
  const { taskId } = await control.addTask({ customer: ANNA });
  const [anna, igor] = [await as(ANNA), await as(IGOR)];
  const path = `/tasks/${taskId}/questions`;
  const asked = await igor("POST", path, { text: "Звоните 8 900 123-45-67, есть лифт?" });
  const { questionId, contactMasked } = AskTaskQuestionResponseSchema.parse(asked.body);
  expect(contactMasked).toBe(true);
  // A function, because the same answer is sent twice: the first is taken with 200, the second
  // meets 409.
  const answer = () => anna("POST", `${path}/${questionId}/answer`, { text: "Да" });
  expect((await answer()).status).toBe(200);
  expect((await answer()).status).toBe(409);
  // The phone number is replaced inside the text and the rest of the question stays. One question
  // out of three is used, so two remain, and the fourth below is refused.
  expect((await igor("GET", path)).body).toMatchObject({
    items: [{ isMine: true, questionText: "Звоните •••, есть лифт?", answerText: "Да" }],
    remainingForMe: 2,
  });
  await igor("POST", path, { text: "Второй вопрос" });
  await igor("POST", path, { text: "Третий вопрос" });
  expect((await igor("POST", path, { text: "Четвёртый вопрос" })).status).toBe(409);
});

test("a higher price applies once the bank holds the money, a lower one at once", async () => {
  const fields = { ...inHours(6), pricePerformerKop: 100_000 };
  const { taskId } = await control.addTask({ customer: ANNA, performer: IGOR, fields });
  const [anna, igor] = [await as(ANNA), await as(IGOR)];
  const path = `/tasks/${taskId}/price-offer`;
  // Takes the asker as an argument because the two sides don't get the same view of one offer.
  const state = async (ask: typeof anna) => (await ask("GET", path)).body as TaskPriceOfferResponse;
  // Reads the total from the task's record, so it shows whether the price really changed and not
  // just what an offer promises.
  const price = async () => (await control.task({ taskId })).record.priceTotalKop;
  const accept = { accept: true };

  await igor("POST", path, { pricePerformer: 1500 });
  expect(await state(igor)).toMatchObject({ cannotProposeReason: "offer_in_flight" });
  // The one who proposed a price can't accept it for the other side.
  expect((await igor("POST", `${path}/response`, accept)).status).toBe(409);
  const answered = await anna("POST", `${path}/response`, accept);
  const { status, paymentUrl } = RespondToPriceOfferResponseSchema.parse(answered.body);
  // Acceptance alone doesn't move the price. The total is still that of 1000 rubles with 15% on
  // top: 100_000 becomes 115_000.
  expect([status, await price()]).toEqual(["awaiting_payment", 115_000]);
  // The payment link goes to the customer, who pays; the performer sees the same offer without it.
  expect((await state(igor)).offer).toMatchObject({ paymentUrl: null });
  await atBank(paymentUrl ?? "", "refuse");
  // The customer can try another card until the payment's deadline.
  const open = (await state(anna)).offer;
  expect(open?.status).toBe("awaiting_payment");
  // A failed payment leaves the offer waiting but gives it a new payment page, as a settled one
  // can't be paid again.
  expect(open?.paymentUrl).not.toBe(paymentUrl);
  // With the deadline past and nothing paid, the offer disappears and the old price stands.
  await control.skipAhead({ taskId });
  expect([(await state(anna)).offer, await price()]).toEqual([null, 115_000]);

  await anna("POST", path, { pricePerformer: 900 });
  expect((await igor("POST", `${path}/response`, accept)).body).toMatchObject({
    status: "accepted",
  });
  // A lower price needs no new payment, so it applies on acceptance: 90_000 with 15% on top is
  // 103_500.
  expect(await price()).toBe(103_500);
  // One applied change uses up the right to propose, and the outcome keeps the price from before
  // it.
  expect(await state(igor)).toMatchObject({
    cannotProposeReason: "price_already_changed",
    lastOutcome: { previousPricePerformerKop: 100_000 },
  });
});

const claim = { reason: "poor_quality", description: "Дверца шкафа висит криво" };
/**
 * Each row holds the end of the test's name, the performer's answer, the customer's reply to an
 * offered share (null when none is sent), the final status, and the payout in kopecks (null when
 * there is none). From a price of 100_001 the full payout is 96_001, and 33% of that, 31_680.33,
 * gives 31_680.
 */
const endings: [string, object, boolean | null, string, number | null][] = [
  ["accepts the claim", { accept: true }, null, "resolved_for_customer", null],
  ["offers a share that suits", { offeredShare: 33 }, true, "resolved_partial", 31_680],
  [
    "contests it and waits",
    { accept: false, response: "Всё ровно, есть фото" },
    null,
    "resolved_for_performer",
    96_001,
  ],
];
test.each(endings)(
  "a dispute ends when the performer %s",
  async (_, answer, accepts, ends, paid) => {
    const fields = { pricePerformerKop: 100_001 };
    const { taskId } = await control.addTask({
      customer: ANNA,
      performer: IGOR,
      status: "pending_review",
      fields,
    });
    const [anna, igor] = [await as(ANNA), await as(IGOR)];
    const path = `/tasks/${taskId}/dispute`;
    const photos = [await upload(anna, `${path}/photos/presign`, {})];
    // The performer can't open a dispute on their own work; the customer can.
    expect((await igor("POST", path, claim)).status).toBe(403);
    expect((await anna("POST", path, { ...claim, photos })).status).toBe(200);
    expect((await igor("POST", `${path}/respond`, answer)).status).toBe(200);
    if (accepts !== null) await anna("POST", `${path}/offer-response`, { accept: accepts });
    // Nobody replies to a contested claim here. Time has to pass before the dispute closes in the
    // performer's favour.
    if (ends === "resolved_for_performer") await control.skipAhead({ taskId });
    const { body } = await igor("GET", `/tasks/${taskId}`);
    expect(body).toMatchObject({ task: { status: ends, dispute: { resolution: ends } } });

    const { items } = (await igor("GET", "/payouts/active")).body as {
      items: { taskId: string; amountKop: number }[];
    };
    const payout = items.find((each) => each.taskId === taskId);
    // A missing payout becomes null, so the row that expects no money compares like the others.
    expect(payout?.amountKop ?? null).toBe(paid);
  },
);

test("each stage of a task issues a new waybill document", async () => {
  const { taskId } = await control.addTask({ customer: ANNA, withRoute: true });
  const igor = await as(IGOR);
  // Asks for a link, downloads the file and checks the PDF signature. What else the answer holds,
  // such as the edition, is returned beside the bytes.
  const bytes = async (path: string) => {
    const { body } = await igor("GET", `/tasks/${taskId}/${path}`);
    const { downloadUrl, ...rest } = body as { downloadUrl: string; edition?: number };
    const file = Buffer.from(await (await fetch(downloadUrl)).arrayBuffer());
    expect(file.subarray(0, 5).toString()).toBe("%PDF-");
    return { file, ...rest };
  };
  await bytes("waybill/preview");
  await control.moveTask({ taskId, status: "accepted", performer: IGOR });
  const first = await bytes("waybill");
  // Without a change in the task, a second download gives the same bytes and the same edition.
  expect(await bytes("waybill")).toEqual(first);
  await control.moveTask({ taskId, status: "in_progress" });
  const second = await bytes("waybill");
  expect([first.edition, second.edition]).toEqual([1, 2]);
  expect(second.file.equals(first.file)).toBe(false);

  const clientRecordedAt = new Date().toISOString();
  const there = { location: { lat: 56.8667, lng: 35.9077 }, clientRecordedAt, photos: [] };
  await igor("POST", `/tasks/${taskId}/route/1/arrive`, there);
  const arrived = await bytes("waybill");
  const fact = { kind: "received", places: 1, condition: "no_visible_damage", remarks: null };
  await igor("POST", `/tasks/${taskId}/route/1/cargo`, {
    ...there,
    ...fact,
    id: crypto.randomUUID(),
  });
  const loaded = await bytes("waybill");
  // Recording the cargo changes the file but not the edition, which stays at 2 while the task is
  // in progress.
  expect(loaded.edition).toBe(2);
  expect(loaded.file.equals(arrived.file), "the waybill tells what was loaded").toBe(false);
});
