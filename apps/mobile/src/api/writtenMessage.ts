import type { Message } from "@quorvel/contract/chat";
import type { OutboxItem } from "#/session/outbox";

export type ChatItem = OutboxItem<"chat.text" | "chat.voice" | "chat.photo">;

export const isOfChat = (item: OutboxItem): item is ChatItem => item.kind.startsWith("chat.");

/** The chat's message for an item of the outbox, with the id that it got when it was written. */
export function writtenMessage(item: ChatItem, senderId: string): Message {
  const { taskId, clientRecordedAt: sentAt } = item;
  const id = item.payload.clientMessageId;
  const common = { id, taskId, senderId, isRead: false, createdAt: sentAt, sentAt };
  switch (item.kind) {
    case "chat.text":
      return { ...common, messageType: "text", body: item.payload.body, antifraudMasked: false };
    case "chat.voice": {
      const { uri, mimeType, durationSeconds } = item.payload;
      return {
        ...common,
        messageType: "voice",
        mediaUrl: uri,
        mediaMimeType: mimeType,
        mediaDurationSeconds: durationSeconds,
      };
    }
    case "chat.photo": {
      const { uri, mimeType, width, height } = item.payload;
      return {
        ...common,
        messageType: "photo",
        mediaUrl: uri,
        mediaThumbUrl: uri,
        mediaMimeType: mimeType,
        mediaImageWidth: width,
        mediaImageHeight: height,
      };
    }
  }
}

const A_MOMENT_MS = 1_000;

/**
 * Whether a message from the server is the one that was written here. The device learns the
 * server's id only from the answer to the sending. Until then sender, time and content tell.
 */
export function isSameMessage(written: Message, arrived: Message): boolean {
  const gap = Math.abs(Date.parse(written.sentAt) - Date.parse(arrived.sentAt));
  if (written.senderId !== arrived.senderId || !(gap < A_MOMENT_MS)) return false;
  if (written.messageType === "text" && arrived.messageType === "text") {
    return arrived.antifraudMasked || written.body === arrived.body;
  }
  if (written.messageType === "voice" && arrived.messageType === "voice") {
    return written.mediaDurationSeconds === arrived.mediaDurationSeconds;
  }
  return (
    written.messageType === "photo" &&
    arrived.messageType === "photo" &&
    written.mediaImageWidth === arrived.mediaImageWidth &&
    written.mediaImageHeight === arrived.mediaImageHeight
  );
}
