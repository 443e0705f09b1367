import { messagesKey } from "../../api/keys";
import type { Line } from "../../api/line";
import { path } from "../../api/path";
import { queryClient } from "../../api/queryClient";
import { readNews } from "../../api/requests";
import { uploadFile } from "../../api/uploads";
import type { OutboxItem } from "../../session/outbox";
import type { Senders } from "./send";

export const chatSenders = {
  async "chat.text"({ taskId, payload, clientRecordedAt, idempotencyKey }, line) {
    const message = { ...payload, clientRecordedAt };
    await line.post(path`/tasks/${taskId}/messages`, message, idempotencyKey);
    await showInChat(taskId);
  },
  "chat.voice": (item, line) => sendMedia("voice", item, line),
  "chat.photo": (item, line) => sendMedia("photo", item, line),
} satisfies Partial<Senders>;

async function sendMedia(
  kind: "voice" | "photo",
  item: OutboxItem<"chat.voice" | "chat.photo">,
  line: Line,
): Promise<void> {
  const { taskId, payload, clientRecordedAt, idempotencyKey } = item;
  const { uri, clientMessageId, ...media } = payload;
  const s3Key = await uploadFile(line, {
    uri,
    contentType: media.mimeType,
    presignPath: path`/tasks/${taskId}/messages/${kind}/presign`,
    presign: media,
  });
  const message = { ...media, s3Key, clientMessageId, clientRecordedAt };
  await line.post(path`/tasks/${taskId}/messages/${kind}/finalize`, message, idempotencyKey);
  await showInChat(taskId);
}

/** An open chat has the message before it leaves the outbox: it never goes out of sight. */
const showInChat = (taskId: string) => readNews(queryClient, messagesKey(taskId));
