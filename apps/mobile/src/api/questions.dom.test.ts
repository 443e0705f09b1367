/*
 * Checks what the question and price offer hooks leave in the query cache after a successful
 * reply. Each test puts a state into the cache, answers the request, runs the hook and compares
 * the cached entry, which is what a screen would show.
 */
import { beforeEach, expect, it } from "vitest";
import { answer, cache, ok, run } from "#/testing/hooks";

const { useAnswerTaskQuestion, useRespondToPriceOffer } = await import("./questions");

const ID = "0b0e2f30-0000-4000-8000-000000000001";
const at = "2030-01-01T10:00:00Z";
const offerKey = ["tasks", "price-offer", ID];
const paymentUrl = "https://bank.example/1";

// The offer starts as pending in each case, so the test fails if the hook leaves the entry
// untouched.
beforeEach(() => cache.setQueryData(offerKey, { offer: { status: "pending" }, canPropose: false }));

it.each([
  [false, "declined", null],
  [true, "accepted", null],
  [true, "awaiting_payment", { status: "awaiting_payment", paymentUrl }],
])("an offer can't be answered twice: %s, %s", async (accept, status, offer) => {
  const reply = {
    offerId: ID,
    status,
    taskStatusAfter: "accepted",
    pricePerformerKop: null,
    priceTotalKop: null,
    paymentUrl: offer && paymentUrl,
    paymentDeadline: null,
  };
  answer({ [`POST /tasks/${ID}/price-offer/response`]: ok(reply) });
  await run(() => useRespondToPriceOffer(ID), accept);
  // Gives null for a closed offer, and a partial match for one that awaits payment.
  const shown = offer && expect.objectContaining(offer);
  expect(cache.getQueryData(offerKey)).toMatchObject({ offer: shown });
});

it("shows an answer below its question before the questions are read again", async () => {
  const key = ["tasks", "questions", ID];
  const open = { answerText: null, answeredAt: null };
  // A second open question shows that only the one with the answered id is changed.
  const other = { id: "2", ...open };
  cache.setQueryData(key, { items: [{ id: ID, ...open }, other] });
  const reply = { questionId: ID, answeredAt: at, contactMasked: false };
  answer({ [`POST /tasks/${ID}/questions/${ID}/answer`]: ok(reply) });
  await run(() => useAnswerTaskQuestion(ID), { questionId: ID, text: "Есть" });
  const items = [{ id: ID, answerText: "Есть", answeredAt: at }, other];
  expect(cache.getQueryData(key)).toEqual({ items });
});
