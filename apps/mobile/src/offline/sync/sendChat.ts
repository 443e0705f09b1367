/*
 * Sends queued chat messages: a text goes out in one post, while a voice message or photo is
 * uploaded first and then finalized with the key that the upload gave. Both ways note the author
 * before the first request and hand a readable answer to receiveOwnMessage before their promise
 * resolves.
 */
import { PhotoFinalizeResponseSchema, SendTextMessageResponseSchema } from "@quorvel/contract/chat";
import { authorIn, receiveOwnMessage } from "../../api/chatCache";
import type { Line } from "../../api/line";
import { path } from "../../api/path";
import { queryClient } from "../../api/queryClient";
import { uploadFile } from "../../api/uploads";
import type { OutboxItem } from "../../session/outbox";
import type { Senders } from "./send";

/* An open chat has the message before it leaves the outbox: it never goes out of sight. */

export const chatSenders = {
  async "chat.text"({ taskId, payload, clientRecordedAt, idempotencyKey }, line) {
    const by = authorIn(taskId);
    const sent = { ...payload, clientRecordedAt };
    const answer = await line.post(path`/tasks/${taskId}/messages`, sent, idempotencyKey);
    // An answer of another shape gives undefined here, not an error: the sender still resolves and
    // only the cache stays as it was.
    const taken = SendTextMessageResponseSchema.safeParse(answer).data;
    if (taken) receiveOwnMessage(queryClient, by, sent, taken);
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
  // What is left in media serves both the presign request and the finalize body; the local uri
  // goes into neither.
  const { uri, clientMessageId, ...media } = payload;
  const by = authorIn(taskId);
  const s3Key = await uploadFile(line, {
    uri,
    contentType: media.mimeType,
    presignPath: path`/tasks/${taskId}/messages/${kind}/presign`,
    presign: media,
    isShown: true,
  });
  const sent = { ...media, s3Key, clientMessageId, clientRecordedAt };
  const address = path`/tasks/${taskId}/messages/${kind}/finalize`;
  const answer = await line.post(address, sent, idempotencyKey);
  const taken = PhotoFinalizeResponseSchema.safeParse(answer).data;
  if (taken) receiveOwnMessage(queryClient, by, sent, taken);
}
