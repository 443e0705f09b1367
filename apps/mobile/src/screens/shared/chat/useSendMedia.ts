import { useSendChatMedia } from "#/api/chat";
import { OfflineQueuedError } from "#/base/errors";
import { serverNow } from "#/base/serverClock";
import type { PickedPhoto } from "#/platform/pictures/photoPicker.types";
import { randomUuid } from "#/platform/system/uuid";
import { persistOfflineMedia } from "#/session/offlineMedia";
import type { OutboxAction } from "#/session/outbox";
import type { VoiceNote } from "../voice/voiceRecorder";

/** Sends photos and voice notes from copies on the device, which outlive the application. */
export function useSendMedia(taskId: string) {
  const { mutateAsync } = useSendChatMedia(taskId);

  /** Waiting in the outbox for a network is no failure: the message shows in the chat. */
  const send = async (media: OutboxAction<"chat.photo" | "chat.voice">): Promise<void> => {
    try {
      await mutateAsync(media);
    } catch (failure) {
      if (!(failure instanceof OfflineQueuedError)) throw failure;
    }
  };
  const writtenNow = () => ({ taskId, clientRecordedAt: serverNow().toISOString() });

  return {
    async sendPhoto({ uri: picked, width, height }: PickedPhoto) {
      const written = writtenNow();
      const uri = await persistOfflineMedia(picked);
      const photo = { uri, mimeType: "image/jpeg", width, height } as const;
      const payload = { ...photo, clientMessageId: randomUuid() };
      await send({ ...written, kind: "chat.photo", payload });
    },

    async sendVoice({ uri: recorded, mimeType, durationMs }: VoiceNote) {
      const written = writtenNow();
      const uri = await persistOfflineMedia(recorded);
      const durationSeconds = Math.min(30, Math.max(1, Math.round(durationMs / 1000)));
      const payload = { uri, mimeType, durationSeconds, clientMessageId: randomUuid() };
      await send({ ...written, kind: "chat.voice", payload });
    },
  };
}
