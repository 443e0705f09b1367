import { randomUUID } from "node:crypto";
import {
  CompleteTaskRequestLooseSchema,
  CompleteTaskResponseSchema,
  ConfirmTaskRequestSchema,
  ConfirmTaskResponseSchema,
  GpsTrailRequestSchema,
  GpsTrailResponseSchema,
  isLoading,
  isUnloading,
  ReviewTaskRequestSchema,
  ReviewTaskResponseSchema,
  type StartTaskRequest,
  StartTaskRequestSchema,
  StartTaskResponseSchema,
  TaskPhotoPresignRequestSchema,
  TaskPhotoPresignResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { Refusal } from "../http/refusal";
import { now } from "../people/person";
import { countTrial } from "../people/proAccess";
import { photoSlot } from "../photos";
import { metresBetween } from "../tasks/distance";
import { confirm } from "../tasks/payouts";
import { moveTask, tell } from "../tasks/progress";
import { doneAt, ENDED, ordering, performing, requirePhotos, requireStatus } from "../tasks/rules";
import type { Task } from "../tasks/task";
import type { World } from "../world";

const NEAR_M = 500;
const WORST_ACCURACY_M = 200;
const WALKING_KMH = 20;

function requireOnSite({ record, route }: Task, fix: StartTaskRequest) {
  const point = route.find(({ seq }) => seq === fix.routeSeq);
  const places = [point?.location ?? record.location, record.meetingPoint ?? record.location];
  if (fix.accuracyMeters !== undefined && fix.accuracyMeters > WORST_ACCURACY_M) {
    throw new Refusal(422, "GPS_ACCURACY_LOW", "Точность GPS низкая");
  }
  if (fix.speedKmh !== undefined && fix.speedKmh > WALKING_KMH) {
    throw new Refusal(422, "GPS_SPEED_TOO_HIGH", "Вы ещё в движении");
  }
  if (places.every((place) => metresBetween(place, fix.location) > NEAR_M)) {
    throw new Refusal(422, "GPS_OUT_OF_RADIUS", "Вы далеко от адреса задачи");
  }
}

/** Every batch must have been received and handed over, and damage needs photos. */
function requireCargoFacts({ route, facts }: Task) {
  const recorded = (seq: number, kind: "received" | "delivered") =>
    facts.some((fact) => fact.seq === seq && fact.kind === kind);
  const complete = route.every(
    ({ seq, operation }) =>
      (!isLoading(operation) || recorded(seq, "received")) &&
      (!isUnloading(operation) || recorded(seq, "delivered")),
  );
  if (!complete) {
    throw new Refusal(409, "CARGO_FACTS_REQUIRED", "Отметьте приём и выдачу груза на всех точках");
  }
  const damaged = (condition: string | null) => condition?.includes("damaged") ?? false;
  if (facts.some(({ condition, photos }) => damaged(condition) && photos.length === 0)) {
    throw new Refusal(409, "CARGO_DAMAGE_PHOTO_REQUIRED", "Дождитесь отправки фото повреждений");
  }
}

export const taskProgressRoutes = (world: World) => [
  endpoint({
    method: "POST",
    path: "/tasks/:id/start",
    body: StartTaskRequestSchema,
    answer: StartTaskResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person, body);
    const { record } = task;
    const answer = { taskId: record.id, statusAfter: "in_progress" } as const;
    const replayed = body.clientRecordedAt !== undefined;
    // The performer has started already, but the answer got lost: confirm the start again.
    if (replayed && body.routeSeq === undefined && record.status === "in_progress") {
      return { ...answer, startedAt: record.startedAt ?? now(), reconciled: true };
    }
    const underWay = record.status === "in_progress";
    requireStatus(task, ["accepted"], underWay ? {} : body);
    requireOnSite(task, body);
    record.startedAt = doneAt(body);
    moveTask(world, task, "in_progress");
    tell(world, task, task.customer, {
      eventCode: "task_performer_arrived",
      title: "Исполнитель на месте",
      body: record.title,
      inChat: "performer_arrived",
    });
    return { ...answer, startedAt: record.startedAt ?? now() };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/photos/presign",
    body: TaskPhotoPresignRequestSchema,
    answer: TaskPhotoPresignResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person);
    return photoSlot(world, `tasks/${task.record.id}/completion`, body.mimeType);
  }),
  endpoint({
    method: "PATCH",
    path: "/tasks/:id/complete",
    body: CompleteTaskRequestLooseSchema,
    answer: CompleteTaskResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person, body);
    const { record, selfie } = task;
    requireStatus(task, ["in_progress"], body);
    if (selfie?.status === "awaiting") {
      throw new Refusal(409, "SELFIE_CHECK_PENDING", "Сначала пройдите селфи-проверку", {
        details: { selfieCheckId: selfie.id, submitDeadlineAt: selfie.deadlineAt },
      });
    }
    requirePhotos(world, task, body.completionPhotos);
    if (body.completionPhotos.length < record.completionPhotosRequiredMin) {
      throw new Refusal(422, "COMPLETION_PHOTOS_REQUIRED", "Приложите фото результата");
    }
    requireCargoFacts(task);
    record.completionPhotos = body.completionPhotos;
    record.completionPhotosUrls = body.completionPhotos.map((key) => world.objects.url(key));
    record.completionComment = body.completionComment || null;
    record.completedAt = doneAt(body);
    moveTask(world, task, "pending_review");
    tell(world, task, task.customer, {
      eventCode: "task_completed",
      title: "Работа выполнена",
      body: "Проверьте результат и подтвердите",
      inChat: "task_completed",
    });
    return {
      taskId: record.id,
      statusAfter: "pending_review",
      completedAt: record.completedAt ?? now(),
      autoConfirmAt: record.autoConfirmAt ?? now(),
    };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/confirm",
    body: ConfirmTaskRequestSchema,
    answer: ConfirmTaskResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = ordering(world, params.id, person);
    requireStatus(task, ["pending_review"], body);
    const { rating, comment } = body;
    if (rating) {
      task.record.review = { rating, comment: comment || null, createdAt: now() };
      countTrial(task);
    }
    confirm(world, task);
    return { taskId: task.record.id, statusAfter: "confirming" };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/review",
    body: ReviewTaskRequestSchema,
    answer: ReviewTaskResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = ordering(world, params.id, person);
    const { record } = task;
    requireStatus(task, ["confirming", "completed", "paid_out"]);
    if (record.review) throw new Refusal(409, "REVIEW_EXISTS", "Вы уже оценили эту задачу");
    const review = { rating: body.rating, comment: body.comment || null, createdAt: now() };
    record.review = review;
    countTrial(task);
    tell(world, task, task.performer, {
      eventCode: "review_received",
      category: "review",
      priority: "normal",
      title: "Новый отзыв",
      body: `Оценка ${body.rating}`,
    });
    return { reviewId: randomUUID(), taskId: record.id, ...review };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/gps-trail",
    body: GpsTrailRequestSchema,
    answer: GpsTrailResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person);
    if (ENDED.includes(task.record.status)) {
      throw new Refusal(410, "TASK_FINISHED", "Задача завершена, путь больше не нужен");
    }
    task.trail.push(...body.points);
    const last = body.points.at(-1) ?? null;
    person.position = last;
    if (last && person.me.locationSharingConsent) {
      world.taskSockets.send(task.record.id, {
        type: "performer_location",
        lat: last.lat,
        lng: last.lng,
        accuracyM: last.accuracyM ?? null,
        updatedAt: new Date(last.recordedAt).toISOString(),
      });
    }
    return { accepted: body.points.length };
  }),
];
