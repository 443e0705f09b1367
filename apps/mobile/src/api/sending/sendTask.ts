/*
 * Sends the stages of a task, its review, GPS trail, selfie check and incidents. Files are
 * uploaded before the request that names their keys, and a failure on the way rejects the whole
 * send. Confirming and reviewing also patch the customer's cached task from the parsed answer.
 */
import { ReviewTaskResponseSchema } from "@quorvel/contract/reviews";
import {
  CompleteTaskResponseSchema,
  ConfirmTaskResponseSchema,
  StartTaskResponseSchema,
} from "@quorvel/contract/task-progress";
import type { OutboxItem } from "#/session/outbox";
import { releaseReport } from "#/session/outboxChanges";
import { parseResponse } from "../request/client";
import type { Line } from "../request/line";
import { path } from "../request/path";
import { queryClient } from "../request/queryClient";
import { patchCustomerTaskCache } from "../taskCache";
import type { Senders } from "./senders";
import { uploadCompletionPhotos, uploadedPhotos, uploadFile, uploadPhotos } from "./uploads";

/**
 * Only a step that has waited on the phone gets `clientRecordedAt`: the server then judges it by that
 * time.
 */
const timeOf = ({ clientRecordedAt }: OutboxItem, { isLive }: Line) =>
  isLive ? {} : { clientRecordedAt };

/** The stages of a task, and what both sides report about it. */
export const taskSenders = {
  async "task.arrive"(item, line) {
    const { taskId, payload, idempotencyKey } = item;
    // `perform` opens a line with `isLive` false when it finds an earlier waiting try, so that try
    // carries its recorded time; a first tap sends the payload alone.
    const body = { ...payload, ...timeOf(item, line) };
    const answer = await line.post(path`/tasks/${taskId}/start`, body, { idempotencyKey });
    return parseResponse(answer, StartTaskResponseSchema);
  },

  async "task.complete"(item, line) {
    const { taskId, payload, idempotencyKey } = item;
    const { pendingPhotoUris = [], ...report } = payload;
    // These keys aren't written back to the item, unlike those from `uploadedPhotos`: each try
    // hands over all pending URIs again, and any reuse of an earlier upload is up to `putFile`.
    const added = await uploadCompletionPhotos(taskId, pendingPhotoUris, line);
    // Photos uploaded earlier keep their place in front: two known keys and one pending photo give
    // three, with the pending one last.
    const completionPhotos = [...report.completionPhotos, ...added];
    const body = { ...report, completionPhotos, ...timeOf(item, line) };
    const answer = await line.patch(path`/tasks/${taskId}/complete`, body, { idempotencyKey });
    return parseResponse(answer, CompleteTaskResponseSchema);
  },

  async "task.confirm"(item, line) {
    const { taskId, payload, idempotencyKey } = item;
    const body = { ...payload, ...timeOf(item, line) };
    const address = path`/tasks/${taskId}/confirm`;
    const answer = await line.post(address, body, { idempotencyKey });
    const confirmed = parseResponse(answer, ConfirmTaskResponseSchema);
    // The cache takes the status that the server reports, not one assumed from the tap.
    patchCustomerTaskCache(queryClient, taskId, { status: confirmed.statusAfter });
    return confirmed;
  },

  async "task.review"({ taskId, payload, idempotencyKey }, line) {
    const answer = await line.post(path`/tasks/${taskId}/review`, payload, { idempotencyKey });
    const review = parseResponse(answer, ReviewTaskResponseSchema);
    const { rating, comment, createdAt } = review;
    patchCustomerTaskCache(queryClient, taskId, { review: { rating, comment, createdAt } });
    return review;
  },

  "gps.trail": ({ taskId, payload, idempotencyKey }, line) =>
    line.post(path`/tasks/${taskId}/gps-trail`, payload, { idempotencyKey }),

  async "task.selfie"({ taskId, payload, idempotencyKey }, line) {
    // One constant serves both the presign request and the upload, so the two can't disagree about
    // the type.
    const contentType = "image/jpeg";
    const selfieKey = await uploadFile(line, {
      uri: payload.uri,
      contentType,
      presignPath: path`/tasks/${taskId}/selfie-check/presign`,
      presign: { mimeType: contentType },
    });
    await line.post(path`/tasks/${taskId}/selfie-check/submit`, { selfieKey }, { idempotencyKey });
    // Reached only after the submit has succeeded. A failed upload or submit throws earlier, and
    // the report isn't released.
    releaseReport(taskId);
  },

  "task.incident": ({ taskId, payload, clientRecordedAt }, line) => {
    // Paths on the phone stay out of the request; `photosToFollow` hands them to an item of their
    // own.
    const { pendingPhotoUris: _, ...incident } = payload;
    return line.post(
      path`/tasks/${taskId}/incident`,
      { ...incident, clientRecordedAt },
      "knownById",
    );
  },

  async "task.incident.photos"(item, line) {
    const { taskId, payload, clientRecordedAt } = item;
    const photos = await uploadedPhotos(item, (uris) =>
      uploadPhotos(line, uris, path`/tasks/${taskId}/incident/photos/presign`),
    );
    const { pendingPhotoUris: _, ...incident } = payload;
    // Goes to the same address as the incident itself, now with the photo keys. Those are already
    // saved in the item, so a retry after a lost answer comes straight to this post.
    return line.post(
      path`/tasks/${taskId}/incident`,
      { ...incident, photos, clientRecordedAt },
      "knownById",
    );
  },
} satisfies Partial<Senders>;
