import {
  SelfieCheckDeclineResponseSchema,
  SelfieCheckPresignRequestSchema,
  SelfieCheckPresignResponseSchema,
  SelfieCheckSubmitRequestSchema,
  SelfieCheckSubmitResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { Refusal } from "../http/refusal";
import { now } from "../people/person";
import { photoSlot } from "../photos";
import { performing, requireStatus } from "../tasks/rules";
import type { World } from "../world";

export const selfieCheckRoutes = (world: World) => [
  endpoint({
    method: "POST",
    path: "/tasks/:id/selfie-check/presign",
    body: SelfieCheckPresignRequestSchema,
    answer: SelfieCheckPresignResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person);
    requireStatus(task, ["accepted", "in_progress"]);
    return photoSlot(world, `passports/selfies/${person.me.id}`, body.mimeType);
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/selfie-check/submit",
    body: SelfieCheckSubmitRequestSchema,
    answer: SelfieCheckSubmitResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person);
    requireStatus(task, ["accepted", "in_progress"]);
    const { selfie } = task;
    if (selfie?.status !== "awaiting" && selfie?.status !== "retake_required") {
      throw new Refusal(409, "NO_SELFIE_CHECK", "Проверка не нужна");
    }
    if (!world.objects.get(body.selfieKey)) {
      throw new Refusal(422, "MEDIA_UPLOAD_MISSING", "Снимок не загружен");
    }
    selfie.status = "pending";
    return {
      id: selfie.id,
      taskId: task.record.id,
      kind: "pre_task",
      status: "pending",
      submittedAt: now(),
    };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/selfie-check/decline",
    answer: SelfieCheckDeclineResponseSchema,
  }).handle(({ params, person }) => {
    const { selfie } = performing(world, params.id, person);
    if (selfie?.status !== "awaiting" && selfie?.status !== "retake_required") {
      throw new Refusal(409, "NO_SELFIE_CHECK", "Проверка уже закрыта");
    }
    Object.assign(selfie, { status: "failed", reasonCode: "submit_refused" });
    return {
      selfieCheckId: selfie.id,
      status: "failed",
      reasonCode: "submit_refused",
      submitAllowed: true,
    };
  }),
];
