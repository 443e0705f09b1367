import {
  TaskWaybillResponseSchema,
  WAYBILL_TASK_STATUSES,
  WaybillDraftRequestSchema,
  WaybillPreviewQuerySchema,
  WaybillPreviewResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { notFound } from "../http/refusal";
import { eligibleVehicles, requireOpen } from "../tasks/accept";
import { findTask, taskOf } from "../tasks/rules";
import { draftWaybill, previewWaybill, waybillOf } from "../tasks/waybill";
import type { World } from "../world";

export const waybillRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/tasks/:id/waybill",
    answer: TaskWaybillResponseSchema,
  }).handle(({ params, person }) => {
    const task = taskOf(world, params.id, person);
    if (!task.cargo || !WAYBILL_TASK_STATUSES.includes(task.record.status)) {
      throw notFound("Накладной ещё нет");
    }
    return waybillOf(world, task, person);
  }),
  endpoint({
    method: "GET",
    path: "/tasks/:id/waybill/preview",
    query: WaybillPreviewQuerySchema,
    answer: WaybillPreviewResponseSchema,
  }).handle(({ params, person, query }) => {
    const task = findTask(world, params.id);
    requireOpen(task, person);
    const vehicles = eligibleVehicles(task, person);
    const chosen = query.registrationDocumentId
      ? vehicles.find((each) => each.registrationDocumentId === query.registrationDocumentId)
      : vehicles[0];
    return previewWaybill(world, task, person, chosen ?? null);
  }),
  endpoint({
    method: "POST",
    path: "/tasks/waybill/draft",
    body: WaybillDraftRequestSchema,
    answer: WaybillPreviewResponseSchema,
  }).handle(({ person, body }) => draftWaybill(world, person, body)),
];
