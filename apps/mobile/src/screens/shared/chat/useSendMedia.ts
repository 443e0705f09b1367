import {
  usePhotoFinalize,
  usePhotoPresign,
  useVoiceFinalize,
  useVoicePresign,
} from "../../../api/chat";
import { sendWrittenDown } from "../../../api/offlineRoad";
import { putFile } from "../../../api/putFile";
import { OfflineQueuedError } from "../../../base/errors";
import { serverNow } from "../../../base/serverClock";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { randomUuid } from "../../../platform/system/uuid";
import { persistOfflineMedia } from "../../../session/offlineMedia";
import type { OutboxAction } from "../../../session/outbox";
import type { VoiceNote } from "../voice/voiceRecorder";

/** Sends photos and voice notes, from copies that outlast the application. */
export function useSendMedia(taskId: string) {
  const presignPhoto = usePhotoPresign(taskId);
  const finalizePhoto = usePhotoFinalize(taskId);
  const presignVoice = useVoicePresign(taskId);
  const finalizeVoice = useVoiceFinalize(taskId);

  return {
    async sendPhoto({ uri: picked, width, height }: PickedPhoto) {
      const clientRecordedAt = serverNow().toISOString();
      const uri = await persistOfflineMedia(picked);
      const photo = { mimeType: "image/jpeg" as const, width, height };
      const clientMessageId = randomUuid();
      const payload = { ...photo, uri, clientMessageId };
      await sendOrLeave({ kind: "chat.photo", taskId, payload, clientRecordedAt }, async () => {
        const file = { uri, contentType: photo.mimeType, isShown: true };
        const s3Key = await putFile(file, () => presignPhoto.mutateAsync(photo));
        const message = { ...photo, s3Key, clientMessageId, clientRecordedAt };
        await finalizePhoto.mutateAsync(message);
      });
    },

    async sendVoice({ uri: recorded, mimeType, durationMs }: VoiceNote) {
      const clientRecordedAt = serverNow().toISOString();
      const uri = await persistOfflineMedia(recorded);
      const note = { mimeType, durationSeconds: Math.max(1, Math.round(durationMs / 1000)) };
      const clientMessageId = randomUuid();
      const payload = { ...note, uri, clientMessageId };
      await sendOrLeave({ kind: "chat.voice", taskId, payload, clientRecordedAt }, async () => {
        const file = { uri, contentType: mimeType, isShown: true };
        const s3Key = await putFile(file, () => presignVoice.mutateAsync(note));
        await finalizeVoice.mutateAsync({ ...note, s3Key, clientMessageId, clientRecordedAt });
      });
    },
  };
}

/** What the network doesn't take now waits in the outbox, and in the chat. */
async function sendOrLeave(action: OutboxAction, send: () => Promise<void>): Promise<void> {
  try {
    await sendWrittenDown(action, send);
  } catch (error) {
    if (!(error instanceof OfflineQueuedError)) throw error;
  }
}
