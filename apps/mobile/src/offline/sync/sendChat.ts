import type { Line } from "../../api/line";
import { path } from "../../api/path";
import { uploadFile } from "../../api/uploads";
import type { OutboxItem } from "../../session/outbox";
import type { Senders } from "./send";

export const chatSenders = {
  "chat.text": ({ taskId, payload, clientRecordedAt, idempotencyKey }, line) =>
    line.post(path`/tasks/${taskId}/messages`, { ...payload, clientRecordedAt }, idempotencyKey),
  "chat.voice": (item, line) => sendMedia("voice", item, line),
  "chat.photo": (item, line) => sendMedia("photo", item, line),
} satisfies Partial<Senders>;

async function sendMedia(
  kind: "voice" | "photo",
  item: OutboxItem<"chat.voice" | "chat.photo">,
  line: Line,
): Promise<unknown> {
  const { taskId, payload, clientRecordedAt, idempotencyKey } = item;
  const { uri, clientMessageId, ...media } = payload;
  const s3Key = await uploadFile(line, {
    uri,
    contentType: media.mimeType,
    presignPath: path`/tasks/${taskId}/messages/${kind}/presign`,
    presign: media,
  });
  const message = { ...media, s3Key, clientMessageId, clientRecordedAt };
  return line.post(path`/tasks/${taskId}/messages/${kind}/finalize`, message, idempotencyKey);
}
