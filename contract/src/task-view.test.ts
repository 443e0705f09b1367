/*
 * Checks how the customer's and the performer's views of one task are parsed: which fields may be
 * missing, which role goes with which task, and which fields one side must not receive. Both
 * fixtures spread the shared `task` and add their own side's fields, so an edit to `task` reaches
 * every test here.
 */
import { expect, test } from "vitest";
import { TaskDetailPerformerResponseSchema } from "./performer-task-view";
import { TaskDetailUserResponseSchema } from "./task-view";

const id = "0b7c1a52-93de-4f7a-8c11-2f6d5e4a9b30";
const now = "2026-03-01T09:00:00Z";

/** The fields that both sides see of a task that has just been accepted. */
const task = {
  id,
  status: "accepted",
  category: "CLEANING",
  subcategoryId: null,
  title: "Помыть окна",
  description: null,
  addressText: "Казань, Баумана, 1",
  addressDetails: null,
  location: { lat: 55.79, lng: 49.11 },
  scheduledDate: "2026-03-02",
  scheduledTime: "09:00:00",
  estimatedHours: 2,
  pricePerformerKop: 200_000,
  briefPhotos: [],
  completionPhotos: [],
  completionComment: null,
  completionPhotosRequiredMin: 1,
  acceptedAt: now,
  startedAt: null,
  completedAt: null,
  paidOutAt: null,
  cancelledAt: null,
  expiredAt: null,
  dispute: null,
  review: null,
};

/**
 * The amounts agree with each other: 10 percent of 200,000 is 20,000, which makes a total of
 * 220,000. Fields with defaults, such as `paymentStatus`, are left out because the first test
 * checks what fills them.
 */
const forCustomer = {
  ...task,
  priceCommissionKop: 20_000,
  priceTotalKop: 220_000,
  commissionRate: 10,
  performer: null,
  createdAt: now,
  publishedAt: now,
  autoConfirmAt: null,
  refundedAt: null,
  escalationStep: 0,
  nextEscalationAt: null,
  nextEscalationRadiusM: null,
  customerReplacementsUsed: 0,
  wasCancelledByPerformer: false,
};

/**
 * The net amount is 200,000 less the 5 percent fee, which is 190,000. The selfie check fields are
 * absent for the first test's sake.
 */
const forPerformer = {
  ...task,
  performerFeeRate: 5,
  performerNetKop: 190_000,
  customer: {
    id,
    firstName: "Анна",
    lastNameInitial: "К",
    avatarUrl: null,
    ratingAvg: 0,
    ratingCount: 0,
    paidOutTaskCount: 0,
  },
};

test("a task from a server that leaves out the newer fields reads with their defaults", () => {
  const customer = { role: "customer", task: forCustomer };
  // `toMatchObject` compares just the listed fields, so the rest of the parsed task may grow
  // without breaking this.
  expect(TaskDetailUserResponseSchema.parse(customer).task).toMatchObject({
    briefPhotosUrls: [],
    completionPhotosUrls: [],
    nextEscalationKind: null,
    inProgressStuckLevel: 0,
    canAbortViaDispute: false,
    abortAvailableAt: null,
    abortComplaintReasonCode: null,
    paymentStatus: "init",
  });
  const performer = { role: "performer-accepted", task: forPerformer };
  expect(TaskDetailPerformerResponseSchema.parse(performer).task).toMatchObject({
    activeSelfieCheckPending: false,
    activeSelfieCheckAwaitingSubmission: false,
    selfieCheckPassedForThisTask: false,
    activeSelfieCheckRetakeDeadlineAt: null,
    activeSelfieCheckRetakeReasonCode: null,
    activeSelfieCheckSubmitDeadlineAt: null,
  });
});

// The case with `priceTotalKop` adds one key to an otherwise valid task. It holds only while the
// performer's schema refuses unknown keys; one that silently stripped them would accept the
// answer.
test.each([
  ["the user's own task", { role: "customer", task: forCustomer }, true],
  ["an accepted task", { role: "performer-accepted", task: forPerformer }, true],
  [
    "an accepted task with a figure of the customer's",
    { role: "performer-accepted", task: { ...forPerformer, priceTotalKop: 220_000 } },
    false,
  ],
  [
    "a customer's task under a performer's role",
    { role: "performer-accepted", task: forCustomer },
    false,
  ],
  ["an accepted task as a preview", { role: "performer-preview", task: forPerformer }, false],
  ["an unknown role", { role: "performer", task: forPerformer }, false],
])("performer mode and %s", (_, answer, valid) => {
  expect(TaskDetailPerformerResponseSchema.safeParse(answer).success).toBe(valid);
});

// `dispute` is nullable but has no default, so null passes and a missing key fails, unlike the
// newer fields above.
test("a customer's answer must say that there is no dispute", () => {
  const { dispute: _, ...withoutDispute } = forCustomer;
  const answer = { role: "customer", task: withoutDispute };
  // The path leads inside `task` because the union picks its branch by `role` first and then
  // reports that branch's own issues.
  expect(TaskDetailUserResponseSchema.safeParse(answer).error?.issues[0]?.path).toEqual([
    "task",
    "dispute",
  ]);
});
