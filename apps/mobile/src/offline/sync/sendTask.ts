/*
 * Turns queued task actions into requests, with the item's idempotency key on each but the
 * incident ones. Uploads are awaited before the request that names them, so a failed upload keeps
 * that request from going out. An incident is posted twice to one address: first the bare record,
 * later the same fields with photos.
 */
import { path } from "../../api/path";
import {
  uploadCompletionPhotos,
  uploadedPhotos,
  uploadFile,
  uploadPhotos,
} from "../../api/uploads";
import type { Senders } from "./send";

/** The stages of a task, and what both sides report about it. */
export const taskSenders = {
  "task.arrive": ({ taskId, payload, clientRecordedAt, idempotencyKey }, line) =>
    line.post(path`/tasks/${taskId}/start`, { ...payload, clientRecordedAt }, idempotencyKey),

  async "task.complete"({ taskId, payload, clientRecordedAt, idempotencyKey }, line) {
    // A payload without the field counts as one without photos, and the local paths stay out of
    // the body.
    const { pendingPhotoUris = [], ...report } = payload;
    const added = await uploadCompletionPhotos(taskId, pendingPhotoUris, line);
    // Photos already in the report keep their place in front: one there and two added make three.
    const completionPhotos = [...report.completionPhotos, ...added];
    const body = { ...report, completionPhotos, clientRecordedAt };
    return line.patch(path`/tasks/${taskId}/complete`, body, idempotencyKey);
  },

  "task.confirm": ({ taskId, payload, clientRecordedAt, idempotencyKey }, line) =>
    line.post(path`/tasks/${taskId}/confirm`, { ...payload, clientRecordedAt }, idempotencyKey),

  "task.review": ({ taskId, payload, idempotencyKey }, line) =>
    line.post(path`/tasks/${taskId}/review`, payload, idempotencyKey),

  "gps.trail": ({ taskId, payload, idempotencyKey }, line) =>
    line.post(path`/tasks/${taskId}/gps-trail`, payload, idempotencyKey),

  async "task.selfie"({ taskId, payload, idempotencyKey }, line) {
    const contentType = "image/jpeg";
    const selfieKey = await uploadFile(line, {
      uri: payload.uri,
      contentType,
      presignPath: path`/tasks/${taskId}/selfie-check/presign`,
      presign: { mimeType: contentType },
    });
    return line.post(path`/tasks/${taskId}/selfie-check/submit`, { selfieKey }, idempotencyKey);
  },

  "task.incident": ({ taskId, payload, clientRecordedAt }, line) => {
    const { pendingPhotoUris: _, ...incident } = payload;
    return line.post(path`/tasks/${taskId}/incident`, { ...incident, clientRecordedAt });
  },

  async "task.incident.photos"(item, line) {
    const { taskId, payload, clientRecordedAt } = item;
    const photos = await uploadedPhotos(item, (uris) =>
      uploadPhotos(line, uris, path`/tasks/${taskId}/incident/photos/presign`),
    );
    const { pendingPhotoUris: _, ...incident } = payload;
    // Posting again must not create a second incident: the test of a day offline expects one
    // incident holding both photos.
    return line.post(path`/tasks/${taskId}/incident`, { ...incident, photos, clientRecordedAt });
  },
} satisfies Partial<Senders>;
