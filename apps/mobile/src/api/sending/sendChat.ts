/*
 * Delivers a task's chat messages: text goes out in one request, while voice and photos share a
 * path that uploads the file first. Either way the item's idempotency key goes with the final
 * post, the answer is parsed, and the message then enters the chat cache through the shared query
 * client.
 */
import { PhotoFinalizeResponseSchema, SendTextMessageResponseSchema } from "@quorvel/contract/chat";
import type { OutboxItem } from "#/session/outbox";
import { authorIn, receiveOwnMessage } from "../chatCache";
import { parseResponse } from "../request/client";
import type { Line } from "../request/line";
import { path } from "../request/path";
import { queryClient } from "../request/queryClient";
import type { Senders } from "./senders";
import { uploadFile } from "./uploads";

/* A sent message is put into the open chat before it leaves the outbox, so it never disappears. */

export const chatSenders = {
  async "chat.text"({ taskId, payload, clientRecordedAt, idempotencyKey }, line) {
    // Read before the first await, so the message keeps the author of the moment when sending
    // began.
    const by = authorIn(taskId);
    const sent = { ...payload, clientRecordedAt };
    const answer = await line.post(path`/tasks/${taskId}/messages`, sent, { idempotencyKey });
    const taken = parseResponse(answer, SendTextMessageResponseSchema);
    receiveOwnMessage(queryClient, by, sent, taken);
    return taken;
  },
  "chat.voice": (item, line) => sendMedia("voice", item, line),
  "chat.photo": (item, line) => sendMedia("photo", item, line),
} satisfies Partial<Senders>;

async function sendMedia(
  kind: "voice" | "photo",
  item: OutboxItem<"chat.voice" | "chat.photo">,
  line: Line,
) {
  const { taskId, payload, clientRecordedAt, idempotencyKey } = item;
  const { uri, clientMessageId, ...media } = payload;
  const by = authorIn(taskId);
  // The finalize request needs the key of the stored file, so the upload comes first. If it fails,
  // nothing is finalized and the chat cache stays as it was.
  const s3Key = await uploadFile(line, {
    uri,
    contentType: media.mimeType,
    presignPath: path`/tasks/${taskId}/messages/${kind}/presign`,
    presign: media,
    isShown: true,
  });
  const sent = { ...media, s3Key, clientMessageId, clientRecordedAt };
  const address = path`/tasks/${taskId}/messages/${kind}/finalize`;
  const answer = await line.post(address, sent, { idempotencyKey });
  const taken = parseResponse(answer, PhotoFinalizeResponseSchema);
  receiveOwnMessage(queryClient, by, sent, taken);
  return taken;
}
