/*
 * Runs the actions and reading hooks against prepared answers, and checks the request sent, the
 * cache entries marked outdated and the entry that the answer replaces. One table pairs requests
 * with their expected effects, and a single test body goes through it. The tests below it cover
 * what doesn't fit the table: the list loaded after an acceptance, the outbox, failed changes and
 * the payout reads. They share one query cache, filled with the same object under every key of
 * `CACHED` before each test, so a change shows as a mark or as different data.
 */
import { waitFor } from "@testing-library/react";
import { beforeEach, expect, it } from "vitest";
import { answer, asked, cache, ok, render, run } from "#/testing/hooks";

/**
 * Loaded with `await` because the static imports are evaluated first: the helpers in
 * `#/testing/hooks` have run before the modules under test load.
 */
const business = await import("./business");
const disputes = await import("./disputes");
const payouts = await import("./payouts");
const performer = await import("./performer");
const { useOutbox } = await import("#/session/outbox");
const tasks = await import("./taskMutations");

const ID = "0b0e2f30-0000-4000-8000-000000000001";
const AT = "2030-01-01T10:00:00Z";
const INN = "7707083893";

/**
 * Gives every name in a space-separated string the same value: `all(0, "a b")` yields `{ a: 0, b:
 * 0 }`. Names must be parted by exactly one space, or an empty key appears.
 */
const all = (value: unknown, names: string) =>
  Object.fromEntries(names.split(" ").map((name) => [name, value]));

/** The fields of all answers together. Each schema picks its own. */
const fields = {
  ...all(ID, "taskId disputeId performerId replacedPerformerId applicationId"),
  ...all(AT, "acceptedAt responseDeadline acceptedOfferAt registryCheckedAt"),
  ...all(AT, "formerEmployeesAcceptedAt"),
  ...all(0, "commissionRate performerFeeRate pricePerformerKop priceCommissionKop priceTotalKop"),
  ...all(0, "riskDelta minutesToStart"),
  ...all(false, "hasUserDiscount replacementCreditIssued mismatch nameMatched npdReceiptsEnabled"),
  ...all(false, "npdIncomeLimitTracked"),
  ...all(null, "discountRemaining payoutShare kpp managerName documentKey rejectionReason url"),
  ...all(
    null,
    "declaredMode verifiedMode vatRate vatResetAt ipStatus ogrnip registeredAt checkedAt",
  ),
  ...all(null, "resendAt verifiedEmail verifiedAt pending"),
  ...all(
    "…",
    "legalName legalAddress contactEmail ogrn representativeName offerVersion outcome key",
  ),
  inn: INN,
  kind: "org",
  authority: "director",
  registrySource: "dadata",
  reason: "manual",
  cancellationType: "early",
  replacementsUsed: 1,
  taxKind: "npd",
  ownershipVerified: true,
  uploadUrl: "https://store.example/1",
  headers: {},
};
/**
 * `fields` has no `status` of its own, so an answer whose schema needs one has to add it, as here
 * for the nested profile.
 */
const profile = { business: { ...fields, status: "pending" } };

/** One cache entry for each kind of data that an action may outdate. */
const CACHED = {
  task: ["tasks", "detail", ID, "customer"],
  otherTask: ["tasks", "detail", "2", "customer"],
  myTasks: ["tasks", "my-active", "customer", "active", "all", "all"],
  taskHistory: ["tasks", "my-active", "performer", "history", "all", "7d"],
  feed: ["tasks", "feed", "near"],
  holdPolicy: ["users", "me", "hold-policy"],
  business: ["customer-business-profile"],
  businessIdentity: ["customer-business-identity"],
  businessEmail: ["customer-business-email"],
  ipStatus: ["users", "me", "performer", "ip-status"],
  workMode: ["performer", "work-mode"],
  payoutStatus: ["payout-status"],
  limits: ["users", "me", "limits"],
};
type Cached = keyof typeof CACHED;
/**
 * Entries are always checked over this whole list, so an action that outdates or replaces too much
 * fails as well as one that does too little.
 */
const names = Object.keys(CACHED) as Cached[];

/** Content that fits every entry of `CACHED`. */
const OLD = { pages: [], task: {} };

// Writing data also clears an earlier invalidation, so no entry starts a test marked as outdated.
beforeEach(() => {
  for (const name of names) cache.setQueryData(CACHED[name], OLD);
});

/**
 * The paths below become part of the case names, and each case name is at the same time the
 * request that is answered and expected.
 */
const task = `/tasks/${ID}`;
/**
 * `otherTask` is in none of these lists: a change to one task must leave the details of another
 * alone.
 */
const taskAndLists: Cached[] = ["task", "myTasks", "taskHistory"];
const entity = "/users/me/legal-entity";
const businessData: Cached[] = ["business", "businessIdentity"];
const me = "/users/me/performer";

/**
 * `sends` is the expected body and is left out when there should be none. `gets` is laid over
 * `fields` to form the answer. A name may stand in both `outdated` and `written`; then the write
 * has to come before the invalidation, because new data clears the mark.
 */
type Case = {
  act: () => Promise<unknown>;
  sends?: object;
  gets?: object;
  outdated?: Cached[];
  /** The entry that the answer itself replaces. */
  written?: Cached;
};

const newTask = {
  category: "LOADERS",
  title: "Шкаф",
  address: "Тверь, улица Советская, 1",
  location: { lat: 56.86, lng: 35.91 },
  scheduledDate: "2030-01-01",
  scheduledTime: "10:00",
  estimatedHours: 2,
  pricePerformer: 1500,
};
/**
 * Without `as const` the reason would widen to `string` and lose its literal type.
 */
const claim = { reason: "other", description: "Шкаф не собран до конца" } as const;
const entityData = {
  inn: INN,
  contactEmail: "a@example.ru",
  acceptOffer: true,
  offerVersion: "1",
  formerEmployeesStatement: true,
} as const;
const code = { email: "a@example.ru", challengeId: ID, code: "123456" };
const passport = {
  lastName: "Смирнова",
  firstName: "Анна",
  birthDate: "1990-01-01",
  series: "2810",
  number: "123456",
  issuedDate: "2010-01-01",
};

const cases: Record<string, Case> = {
  "POST /tasks": {
    // The title goes in with spaces around it and is expected without them. The empty
    // `briefPhotos` and the "manual" source aren't given here, so the action has to add them.
    act: () => run(tasks.useCreateTask, { body: { ...newTask, title: " Шкаф " } }),
    sends: { ...newTask, briefPhotos: [], geoResolutionSource: "manual" },
    gets: { status: "published", paymentStatus: "init" },
    outdated: ["myTasks"],
  },
  [`POST ${task}/accept`]: {
    // The task id belongs to the hook and the action itself takes no input, yet the body must be
    // an empty object: `undefined` would not equal `{}`.
    act: () => run(() => tasks.useAcceptTask(ID), undefined),
    sends: {},
    gets: { statusAfter: "accepted" },
    outdated: [...taskAndLists, "feed", "holdPolicy"],
  },
  [`POST ${task}/cancel-by-customer`]: {
    // The answer updates the task at once, and the task is still marked for another read.
    act: () => run(() => tasks.useCancelTaskByCustomer(ID), { reason: "manual" }),
    sends: { reason: "manual" },
    gets: { statusAfter: "cancelled_by_customer" },
    outdated: taskAndLists,
    written: "task",
  },
  [`POST ${task}/cancel`]: {
    // The task ends as "published" again, so the feed goes out of date too, unlike after a
    // cancellation by the customer.
    act: () => run(() => tasks.useCancelTaskByPerformer(ID), { reasonCode: "emergency" }),
    sends: { reasonCode: "emergency" },
    gets: { statusAfter: "published" },
    outdated: [...taskAndLists, "feed"],
  },
  [`POST ${task}/replace-performer`]: {
    act: () => run(() => tasks.useReplacePerformer(ID), undefined),
    sends: {},
    gets: { statusAfter: "published" },
    outdated: [...taskAndLists, "feed"],
    written: "task",
  },
  [`POST ${task}/payment-link`]: {
    // Only the "authorized" state is covered here. A payment that is still "init" must not outdate
    // the task, which has its own test below.
    act: () => run(() => tasks.useTaskPaymentLink(ID), undefined),
    sends: {},
    gets: { paymentStatus: "authorized" },
    outdated: ["task"],
  },
  [`POST ${task}/dispute`]: {
    // The claim has no photos, and the request is expected to carry an empty list for them.
    act: () => run(() => disputes.useOpenDispute(ID), claim),
    sends: { ...claim, photos: [] },
    gets: { status: "awaiting_performer_response" },
    outdated: taskAndLists,
  },
  [`POST ${task}/dispute/respond`]: {
    act: () => run(() => disputes.useRespondDispute(ID), { offeredShare: 40 }),
    sends: { offeredShare: 40, photos: [] },
    gets: { status: "awaiting_customer_offer" },
    outdated: taskAndLists,
  },
  [`POST ${task}/dispute/offer-response`]: {
    act: () => run(() => disputes.useRespondToOffer(ID), { accept: true }),
    sends: { accept: true },
    gets: { status: "resolved_partial" },
    outdated: taskAndLists,
  },

  [`POST ${entity}`]: {
    act: () => run(business.useSaveBusiness, entityData),
    sends: entityData,
    gets: profile,
    written: "business",
    outdated: businessData,
  },
  [`DELETE ${entity}`]: {
    // Without `sends` the case demands a request without a body. The cached profile must still be
    // replaced, not just marked.
    act: () => run(business.useDisconnectBusiness, undefined),
    written: "business",
    outdated: businessData,
  },
  [`POST ${entity}/email/send`]: {
    // The hook takes the bare address, and the request wraps it in an object.
    act: () => run(business.useBusinessEmailSend, code.email),
    sends: { email: code.email },
    written: "businessEmail",
  },
  [`POST ${entity}/email/confirm`]: {
    act: () => run(business.useBusinessEmailConfirm, code),
    sends: code,
    outdated: businessData,
    written: "businessEmail",
  },
  [`POST ${entity}/lookup`]: { act: () => business.lookupBusiness(INN), sends: { inn: INN } },
  [`POST ${entity}/recheck`]: {
    // This function and the ones up to the document link aren't hooks, so they run without `run`.
    // They must leave the cache alone, even where the answer holds a whole profile.
    act: () => business.recheckBusinessProfile(ID),
    sends: { applicationId: ID },
    gets: profile,
  },
  [`POST ${entity}/renew-authority`]: {
    act: () => business.renewBusinessAuthority(ID, "key"),
    sends: { applicationId: ID, authorityDocumentKey: "key" },
    gets: profile,
  },
  [`POST ${entity}/verify-identity`]: {
    act: () => business.verifyBusinessIdentity(passport),
    sends: { passport },
  },
  [`POST ${entity}/document-upload`]: {
    act: () => business.businessDocumentUpload("image/png"),
    sends: { mimeType: "image/png" },
  },
  [`GET ${entity}/document`]: { act: business.businessDocumentUrl },

  [`POST ${me}/ip-status`]: {
    // The answer replaces only the IP status, but the work mode and the payout status have to be
    // read again as well.
    act: () => run(performer.useCheckIpStatus, { forceFresh: true }),
    sends: { forceFresh: true },
    outdated: ["ipStatus", "workMode", "payoutStatus"],
    written: "ipStatus",
  },
  [`PATCH ${me}/tax-kind`]: {
    // Nothing is written from this answer; both entries are only marked.
    act: () => run(performer.useSetTaxKind, { taxKind: "npd" }),
    sends: { taxKind: "npd" },
    outdated: ["ipStatus", "limits"],
  },
  [`PATCH ${me}/work-mode`]: {
    act: () => run(performer.useDeclareWorkMode, "ip"),
    sends: { mode: "ip" },
    outdated: ["payoutStatus"],
    written: "workMode",
  },
  [`PATCH ${me}/vat-rate`]: {
    // The VAT rate has no entry of its own here: its answer replaces the one of the work mode, and
    // nothing needs another read.
    act: () => run(performer.useDeclareVatRate, "22"),
    sends: { vatRate: "22" },
    written: "workMode",
  },
};

it.each(Object.entries(cases))(
  "%s",
  async (request, { act, sends, gets, outdated = [], written }) => {
    let sent: unknown;
    answer({
      "GET /tasks/my-active": ok({ items: [], nextCursor: null }),
      // Records the body for the comparison below. The list above is answered too, since an
      // acceptance goes on to load it.
      [request]: (body) => {
        sent = body;
        return ok({ ...fields, ...gets });
      },
    });
    await act();
    // Only the first request is compared, because an action may read data again afterwards.
    expect(asked()[0]).toBe(request);
    // A `null` or empty body counts as no body.
    expect(sent || undefined).toEqual(sends);
    const state = (name: Cached) => cache.getQueryState(CACHED[name]);
    // Both sides are sorted, so the order of the names in a case has no meaning. `toSorted`
    // copies, which matters because several cases share one array.
    expect(names.filter((name) => state(name)?.isInvalidated).sort()).toEqual(outdated.toSorted());
    // Compares by identity: an entry counts as replaced when it no longer holds the very object
    // `OLD`, whatever the new content is.
    expect(names.filter((name) => state(name)?.data !== OLD)).toEqual(written ? [written] : []);
  },
);

it("loads the list of tasks after an acceptance, for reading without a network", async () => {
  const list = { items: [], nextCursor: null };
  answer({
    "GET /tasks/my-active": ok(list),
    [`POST ${task}/accept`]: ok({ ...fields, statusAfter: "accepted" }),
  });
  await run(() => tasks.useAcceptTask(ID), undefined);
  // No entry is prepared under this key, as `CACHED` has only the customer's active list and the
  // performer's history. Data found here must come from the load after the acceptance.
  const key = ["tasks", "my-active", "performer", "active", "all", "all"];
  await waitFor(() => expect(cache.getQueryData(key)).toMatchObject({ pages: [list] }));
});

it("forgets the unsent steps of a task that is given up, and nothing else", async () => {
  const { enqueue } = useOutbox.getState();
  const location = { lat: 56.86, lng: 35.91 };
  enqueue({ kind: "task.arrive", taskId: ID, payload: { location } });
  enqueue({ kind: "task.complete", taskId: ID, payload: { completionPhotos: [] } });
  const message = { body: "Не успеваю", clientMessageId: ID };
  // The chat message shows that the kind of step matters, and the arrival at task "2" that the
  // task id does. `enqueue` returns the queued item, so the result can be compared with what
  // remains.
  const kept = [
    enqueue({ kind: "chat.text", taskId: ID, payload: message }),
    enqueue({ kind: "task.arrive", taskId: "2", payload: { location } }),
  ];
  answer({ [`POST ${task}/cancel`]: ok({ ...fields, statusAfter: "published" }) });
  await run(() => tasks.useCancelTaskByPerformer(ID), { reasonCode: "emergency" });
  expect(useOutbox.getState().items).toEqual(kept);
});

/**
 * Reading the task with this result proves that the cancellation took effect, even if its own
 * answer never came.
 */
const gone = { status: 410, body: { code: "TASK_CANCELLED_BY_YOU" } };

// The columns are the reply to the cancellation, the reply to reading the task, and whether the
// cancellation counts as done. A task that can still be read means that it failed.
it.each([
  ["an answer", "drop" as const, gone, true],
  ["an answer", "drop" as const, ok({}), false],
  ["a server that works", { status: 503 }, gone, true],
])("giving a task up without %s counts when the task is gone", async (_, reply, state, counts) => {
  const { enqueue } = useOutbox.getState();
  enqueue({ kind: "task.complete", taskId: ID, payload: { completionPhotos: [] } });
  answer({ [`POST ${task}/cancel`]: reply, [`GET ${task}`]: state });
  const giveUp = async () =>
    run(() => tasks.useCancelTaskByPerformer(ID), { reasonCode: "emergency" });
  // `allSettled` turns both outcomes into a plain status, so one line serves all rows.
  expect((await Promise.allSettled([giveUp()]))[0].status).toBe(counts ? "fulfilled" : "rejected");
  // The unsent step may go only together with the task. After a failure the performer still has
  // it, so the step must stay queued.
  expect(useOutbox.getState().hasPending("task.complete", ID)).toBe(!counts);
});

it("leaves the task as it is while its payment is still to be made", async () => {
  answer({ [`POST ${task}/payment-link`]: ok({ ...fields, paymentStatus: "init" }) });
  await run(() => tasks.useTaskPaymentLink(ID), undefined);
  expect(cache.getQueryState(CACHED.task)?.isInvalidated).toBe(false);
});

// The last column tells whether the task is marked as outdated. A clear refusal such as 422
// changed nothing, while after a conflict, a lost answer or a 503 the held task may be wrong.
it.each([
  ["somebody was quicker", { status: 409, body: { code: "WRONG_STATUS" } }, true],
  ["the answer was lost", "drop" as const, true],
  ["the server is in trouble", { status: 503 }, true],
  ["the server refuses it", { status: 422, body: { code: "TOO_LATE" } }, false],
])(
  "reads the task again when a failed change may have been made: %s",
  async (_, reply, isOutdated) => {
    answer({ [`POST ${task}/replace-performer`]: reply });
    const replace = () => run(() => tasks.useReplacePerformer(ID), undefined);
    // The action rejects in every row; the invalidation comes in addition to the error and doesn't
    // hide it.
    await expect(replace()).rejects.toThrow();
    expect(cache.getQueryState(CACHED.task)?.isInvalidated).toBe(isOutdated);
  },
);

it.each([
  ["/payouts/active", ["payouts", "active"], payouts.usePayoutsActive],
  [`/payouts/${ID}`, ["payouts", "detail", ID], () => payouts.usePayoutDetail(ID)],
  ["/payouts/history", ["payouts", "history", null], () => payouts.usePayoutHistory()],
  [
    "/users/me/cancellations?limit=20",
    ["users", "me", "cancellations", 20],
    () => payouts.useMyCancellations({ limit: 20 }),
  ],
])("reads %s", async (address, key, hook) => {
  cache.clear();
  // No reply is prepared, so only the address and the cache key are checked, not the data.
  answer({});
  render<unknown>(hook);
  await waitFor(() => expect(asked()[0]).toBe(`GET ${address}`));
  // The entry exists as soon as the hook has mounted its query, even if the request fails.
  expect(cache.getQueryState(key)).toBeDefined();
});
