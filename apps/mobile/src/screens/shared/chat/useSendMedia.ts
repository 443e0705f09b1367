import {
  usePhotoFinalize,
  usePhotoPresign,
  useVoiceFinalize,
  useVoicePresign,
} from "../../../api/chat";
import { sendWrittenDown } from "../../../api/offlineRoad";
import { uploadPresigned } from "../../../api/uploadPresigned";
import { OfflineQueuedError } from "../../../base/errors";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { randomUuid } from "../../../platform/system/uuid";
import { keepUploaded } from "../../../session/mediaCache";
import { persistOfflineMedia, readOfflineMedia } from "../../../session/offlineMedia";
import type { OutboxAction } from "../../../session/outbox";
import { voicePlayerStore } from "../voice/voicePlayer";
import type { VoiceNote } from "../voice/voiceRecorder";

type PresignAnswer = {
  uploadUrl: string;
  uploadHeaders?: Record<string, string> | undefined;
  s3Key: string;
};

/** Sends photos and voice notes, from copies that outlast the application. */
export function useSendMedia(taskId: string) {
  const presignPhoto = usePhotoPresign(taskId);
  const finalizePhoto = usePhotoFinalize(taskId);
  const presignVoice = useVoicePresign(taskId);
  const finalizeVoice = useVoiceFinalize(taskId);

  return {
    async sendPhoto({ uri: picked, width, height }: PickedPhoto) {
      const uri = await persistOfflineMedia(picked);
      const photo = { mimeType: "image/jpeg" as const, width, height };
      const clientMessageId = randomUuid();
      const payload = { ...photo, uri, clientMessageId };
      await sendOrLeave({ kind: "chat.photo", taskId, payload }, async () => {
        const s3Key = await upload(uri, photo.mimeType, await presignPhoto.mutateAsync(photo));
        await finalizePhoto.mutateAsync({ ...photo, s3Key, clientMessageId });
      });
    },

    async sendVoice({ uri: recorded, mimeType, durationMs }: VoiceNote) {
      const uri = await persistOfflineMedia(recorded);
      const note = { mimeType, durationSeconds: Math.max(1, Math.round(durationMs / 1000)) };
      const clientMessageId = randomUuid();
      const payload = { ...note, uri, clientMessageId };
      await sendOrLeave({ kind: "chat.voice", taskId, payload }, async () => {
        const s3Key = await upload(uri, mimeType, await presignVoice.mutateAsync(note));
        const { messageId } = await finalizeVoice.mutateAsync({ ...note, s3Key, clientMessageId });
        voicePlayerStore.rename(clientMessageId, messageId);
      });
    },
  };
}

async function upload(uri: string, contentType: string, slot: PresignAnswer): Promise<string> {
  const { uploadUrl, uploadHeaders: headers, s3Key } = slot;
  await uploadPresigned({ uploadUrl, headers, contentType, body: await readOfflineMedia(uri) });
  await keepUploaded(uploadUrl, uri);
  return s3Key;
}

/** What the network doesn't take now waits in the outbox, and in the chat. */
async function sendOrLeave(action: OutboxAction, send: () => Promise<void>): Promise<void> {
  try {
    await sendWrittenDown(action, send);
  } catch (error) {
    if (!(error instanceof OfflineQueuedError)) throw error;
  }
}
