import { randomUUID } from "node:crypto";
import {
  AcceptTaskRequestSchema,
  AcceptTaskResponseSchema,
  CancelByCustomerRequestSchema,
  CancelByCustomerResponseSchema,
  type CancellationType,
  CancelTaskRequestSchema,
  CancelTaskResponseSchema,
  CreateTaskRequestSchema,
  CreateTaskResponseSchema,
  DuplicateBriefPhotosRequestSchema,
  DuplicateBriefPhotosResponseSchema,
  type EventCode,
  ReplacePerformerRequestSchema,
  ReplacePerformerResponseSchema,
  TaskPaymentLinkResponseSchema,
  TaskPhotoPresignRequestSchema,
  TaskPhotoPresignResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { notFound, Refusal } from "../http/refusal";
import { SERVICE_FEE_PERCENT } from "../money";
import { now, type Person } from "../people/person";
import { photoSlot } from "../photos";
import { takeTask } from "../tasks/accept";
import { createTask } from "../tasks/create";
import { issueCredit } from "../tasks/credits";
import { reopen, withdraw } from "../tasks/leave";
import { tellAccepted, tellCancelled } from "../tasks/news";
import { askForPayment } from "../tasks/payment";
import { moveTask, tell } from "../tasks/progress";
import { findTask, ordering, performing, requireStatus } from "../tasks/rules";
import type { World } from "../world";

/** The customer's notification, by how late the performer gave up the task. */
const WITHDRAWN: Record<CancellationType, [eventCode: EventCode, title: string]> = {
  early: ["task_cancelled_early", "Исполнитель отказался от задачи"],
  medium: ["task_cancelled_early", "Исполнитель отказался от задачи"],
  late: ["task_cancelled_late", "Исполнитель отказался в последний момент"],
  no_show: ["task_no_show", "Исполнитель не пришёл"],
};

const briefFolder = ({ me }: Person) => `tasks/drafts/${me.id}`;

export const taskMutationRoutes = (world: World) => [
  endpoint({
    method: "POST",
    path: "/tasks/photos/presign",
    body: TaskPhotoPresignRequestSchema,
    answer: TaskPhotoPresignResponseSchema,
  }).handle(({ person, body }) => photoSlot(world, briefFolder(person), body.mimeType)),
  endpoint({
    method: "POST",
    path: "/tasks/photos/duplicate",
    body: DuplicateBriefPhotosRequestSchema,
    answer: DuplicateBriefPhotosResponseSchema,
  }).handle(({ person, body }) => ({
    items: body.keys.map((earlier) => {
      const photo = world.objects.get(earlier);
      if (!photo) throw notFound("Фото прошлой задачи больше нет");
      const key = `${briefFolder(person)}/${randomUUID()}.${earlier.split(".").at(-1)}`;
      world.objects.store(key, photo.contentType, photo.bytes);
      return { key, presignedDownloadUrl: world.objects.url(key) };
    }),
  })),
  endpoint({
    method: "POST",
    path: "/tasks",
    body: CreateTaskRequestSchema,
    answer: CreateTaskResponseSchema,
  }).handle(({ person, body }) => {
    const task = createTask(world, person, body);
    const { id, commissionRate, pricePerformerKop, priceCommissionKop, priceTotalKop } =
      task.record;
    return {
      taskId: id,
      status: "published",
      ...askForPayment(world, task),
      commissionRate,
      performerFeeRate: SERVICE_FEE_PERCENT,
      pricePerformerKop,
      priceCommissionKop,
      priceTotalKop,
      hasUserDiscount: false,
      discountRemaining: null,
    };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/payment-link",
    answer: TaskPaymentLinkResponseSchema,
  }).handle(({ params, person }) => {
    const task = ordering(world, params.id, person);
    requireStatus(task, ["published"]);
    const { id, priceTotalKop } = task.record;
    return { taskId: id, ...askForPayment(world, task), priceTotalKop };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/accept",
    body: AcceptTaskRequestSchema,
    answer: AcceptTaskResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = findTask(world, params.id);
    takeTask(world, task, person, body);
    moveTask(world, task, "accepted");
    tellAccepted(world, task);
    const { id, acceptedAt } = task.record;
    return {
      taskId: id,
      statusAfter: "accepted",
      performerId: person.me.id,
      acceptedAt: acceptedAt ?? now(),
    };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/cancel",
    body: CancelTaskRequestSchema,
    answer: CancelTaskResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person);
    requireStatus(task, ["accepted", "in_progress"]);
    const { cancellationType, riskScoreDelta, minutesToStart } = withdraw(world, task, body);
    const [eventCode, title] = WITHDRAWN[cancellationType];
    tell(world, task, task.customer, { eventCode, title, body: "Уже ищем другого исполнителя" });
    tell(world, task, person, {
      eventCode: "task_cancellation_recorded",
      priority: "normal",
      title: "Отказ от задачи записан",
      body: task.record.title,
    });
    const replacementCreditIssued = cancellationType === "late" || cancellationType === "no_show";
    if (replacementCreditIssued) issueCredit(task);
    return {
      taskId: task.record.id,
      statusAfter: "published",
      cancellationType,
      riskDelta: riskScoreDelta,
      minutesToStart,
      replacementCreditIssued,
    };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/cancel-by-customer",
    body: CancelByCustomerRequestSchema,
    answer: CancelByCustomerResponseSchema,
  }).handle(({ params, person, body: { reason } }) => {
    const task = ordering(world, params.id, person);
    requireStatus(task, ["published", "accepted"]);
    moveTask(world, task, "cancelled_by_customer");
    tellCancelled(world, task);
    const replacementCreditIssued =
      reason === "cancelled_due_to_performer_no_show" && task.performer !== null;
    if (replacementCreditIssued) issueCredit(task);
    return {
      taskId: task.record.id,
      statusAfter: "cancelled_by_customer",
      reason,
      replacementCreditIssued,
    };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/replace-performer",
    body: ReplacePerformerRequestSchema,
    answer: ReplacePerformerResponseSchema,
  }).handle(({ params, person }) => {
    const task = ordering(world, params.id, person);
    const { record, performer } = task;
    requireStatus(task, ["accepted"]);
    if (!performer || record.customerReplacementsUsed > 0) {
      throw new Refusal(409, "REPLACEMENT_LIMIT", "Сменить исполнителя можно один раз на задачу");
    }
    record.customerReplacementsUsed = 1;
    reopen(world, task, "TASK_CANCELLED_BY_YOU");
    tell(world, task, performer, {
      eventCode: "task_performer_replaced",
      title: "Заказчик продолжил поиск",
      body: record.title,
    });
    return {
      taskId: record.id,
      statusAfter: "published",
      replacedPerformerId: performer.me.id,
      replacementsUsed: 1,
    };
  }),
];
