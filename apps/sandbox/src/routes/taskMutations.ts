import { randomUUID } from "node:crypto";
import {
  CreateTaskRequestSchema,
  CreateTaskResponseSchema,
  DuplicateBriefPhotosRequestSchema,
  DuplicateBriefPhotosResponseSchema,
  TaskPaymentLinkResponseSchema,
  TaskPhotoPresignRequestSchema,
  TaskPhotoPresignResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { notFound } from "../http/refusal";
import { SERVICE_FEE_PERCENT } from "../money";
import type { Person } from "../people/person";
import { photoSlot } from "../photos";
import { createTask } from "../tasks/create";
import { askForPayment } from "../tasks/payment";
import { ordering, requireStatus } from "../tasks/rules";
import type { World } from "../world";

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
];
