import type { PhotoFinalizeRequest, VoiceFinalizeRequest } from "@quorvel/contract/chat";
import {
  usePhotoFinalize,
  usePhotoPresign,
  useVoiceFinalize,
  useVoicePresign,
} from "../../../api/chat";
import { uploadPresigned } from "../../../api/uploadPresigned";
import { NetworkError } from "../../../base/errors";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { randomUuid } from "../../../platform/system/uuid";
import { persistOfflineMedia, readOfflineMedia } from "../../../session/offlineMedia";
import { type OutboxAction, useOutbox } from "../../../session/outbox";
import type { VoiceNote } from "../voice/voiceRecorder";

type PresignAnswer = {
  uploadUrl: string;
  uploadHeaders?: Record<string, string> | undefined;
  s3Key: string;
};

/** Sends photos and voice notes. Without a network they wait in the outbox, as copies. */
export function useSendMedia(taskId: string) {
  const presignPhoto = usePhotoPresign(taskId);
  const finalizePhoto = usePhotoFinalize(taskId);
  const presignVoice = useVoicePresign(taskId);
  const finalizeVoice = useVoiceFinalize(taskId);

  return {
    sendPhoto({ uri, width, height }: PickedPhoto) {
      const media = { mimeType: "image/jpeg" as const, width, height };
      const clientMessageId = randomUuid();
      return sendOrKeep(
        uri,
        async () => {
          const s3Key = await upload(uri, media.mimeType, await presignPhoto.mutateAsync(media));
          const photo: PhotoFinalizeRequest = { ...media, s3Key, clientMessageId };
          await finalizePhoto.mutateAsync(photo);
        },
        (copy) => ({
          kind: "chat.photo",
          taskId,
          payload: { ...media, uri: copy, clientMessageId },
        }),
      );
    },

    sendVoice({ uri, mimeType, durationMs }: VoiceNote) {
      const media = { mimeType, durationSeconds: Math.max(1, Math.round(durationMs / 1000)) };
      const clientMessageId = randomUuid();
      return sendOrKeep(
        uri,
        async () => {
          const s3Key = await upload(uri, mimeType, await presignVoice.mutateAsync(media));
          const note: VoiceFinalizeRequest = { ...media, s3Key, clientMessageId };
          await finalizeVoice.mutateAsync(note);
        },
        (copy) => ({
          kind: "chat.voice",
          taskId,
          payload: { ...media, uri: copy, clientMessageId },
        }),
      );
    },
  };
}

async function upload(uri: string, contentType: string, slot: PresignAnswer): Promise<string> {
  const { uploadUrl, uploadHeaders: headers, s3Key } = slot;
  await uploadPresigned({ uploadUrl, headers, contentType, body: await readOfflineMedia(uri) });
  return s3Key;
}

async function sendOrKeep(
  uri: string,
  send: () => Promise<void>,
  toAction: (copy: string) => OutboxAction,
): Promise<void> {
  const { owner } = useOutbox.getState();
  // Another user may have signed in during a long wait; it must not be sent in their name.
  const isMine = () => useOutbox.getState().owner === owner;
  try {
    await send();
  } catch (error) {
    if (!(error instanceof NetworkError) || !isMine()) throw error;
    const copy = await persistOfflineMedia(uri);
    if (isMine()) useOutbox.getState().enqueue(toAction(copy));
  }
}
