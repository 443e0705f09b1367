import {
  INCIDENT_LABELS,
  TaskIncidentRequestSchema,
  TaskIncidentResponseSchema,
  TaskPhotoPresignRequestSchema,
  TaskPhotoPresignResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { now } from "../people/person";
import { photoSlot } from "../photos";
import { tell } from "../tasks/progress";
import { performing, requirePhotos, requireStatus, taskOf } from "../tasks/rules";
import type { World } from "../world";

export const incidentRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/tasks/:id/incident",
    answer: TaskIncidentResponseSchema,
  }).handle(({ params, person }) => ({ incidents: taskOf(world, params.id, person).incidents })),
  endpoint({
    method: "POST",
    path: "/tasks/:id/incident",
    body: TaskIncidentRequestSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person, body);
    requirePhotos(world, task, body.photos);
    const photoUrls = body.photos.map((key) => world.objects.url(key));
    const earlier = task.incidents.find(({ id }) => id === body.id);
    // Photos come in a later request, and are accepted even if the task's status has changed.
    if (earlier) return Object.assign(earlier, { photoUrls });

    requireStatus(task, ["accepted", "in_progress"], body);
    const { id, reason, clientRecordedAt: recordedAt, location = null } = body;
    task.incidents.push({ id, reason, recordedAt, receivedAt: now(), location, photoUrls });
    tell(world, task, task.customer, {
      eventCode: "task_incident",
      title: "Внештатная ситуация",
      body: INCIDENT_LABELS[reason],
      inChat: "task_incident",
    });
    return {};
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/incident/photos/presign",
    body: TaskPhotoPresignRequestSchema,
    answer: TaskPhotoPresignResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person);
    return photoSlot(world, `tasks/${task.record.id}/completion`, body.mimeType);
  }),
];
