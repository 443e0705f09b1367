import { path } from "../../api/path";
import type { Senders } from "./send";
import { uploadFile } from "./uploads";

export const chatSenders = {
  "chat.text": ({ taskId, payload, clientRecordedAt, idempotencyKey }, line) =>
    line.post(path`/tasks/${taskId}/messages`, { ...payload, clientRecordedAt }, idempotencyKey),

  async "chat.voice"({ taskId, payload, clientRecordedAt, idempotencyKey }, line) {
    const { uri, clientMessageId, ...note } = payload;
    const s3Key = await uploadFile(line, {
      uri,
      contentType: note.mimeType,
      presignPath: path`/tasks/${taskId}/messages/voice/presign`,
      presign: note,
    });
    const message = { ...note, s3Key, clientMessageId, clientRecordedAt };
    return line.post(path`/tasks/${taskId}/messages/voice/finalize`, message, idempotencyKey);
  },

  async "chat.photo"({ taskId, payload, clientRecordedAt, idempotencyKey }, line) {
    const { uri, clientMessageId, ...photo } = payload;
    const s3Key = await uploadFile(line, {
      uri,
      contentType: photo.mimeType,
      presignPath: path`/tasks/${taskId}/messages/photo/presign`,
      presign: photo,
    });
    const message = { ...photo, s3Key, clientMessageId, clientRecordedAt };
    return line.post(path`/tasks/${taskId}/messages/photo/finalize`, message, idempotencyKey);
  },
} satisfies Partial<Senders>;
