import type {
  SendSupportMessageRequest,
  SupportPhotoPresignResponse,
} from "@quorvel/contract/support";
import {
  type useSendTicketMessage,
  useTicketPhotoPresign,
  useTicketVoicePresign,
} from "../../../../api/support";
import { uploadPresigned } from "../../../../api/uploadPresigned";
import { NetworkError } from "../../../../base/errors";
import type { PickedPhoto } from "../../../../platform/pictures/photoPicker.types";
import { files } from "../../../../platform/storage/files";
import { randomUuid } from "../../../../platform/system/uuid";
import type { VoiceNote } from "../../voice/voiceRecorder";

const MAX_PHOTO_BYTES = 2_000_000;
const MAX_VOICE_BYTES = 200_000;

type File = { body: Uint8Array<ArrayBuffer>; contentType: string };

async function upload(slot: SupportPhotoPresignResponse, file: File): Promise<string> {
  const { uploadUrl, uploadHeaders, s3Key } = slot;
  await uploadPresigned({ ...file, uploadUrl, headers: uploadHeaders });
  return s3Key;
}

/** Sends photos and voice notes. Either fails when it didn't get through; nothing waits for later. */
export function useSendTicketMedia(
  ticketId: string,
  { mutateAsync }: ReturnType<typeof useSendTicketMessage>,
) {
  const photoSlot = useTicketPhotoPresign(ticketId);
  const voiceSlot = useTicketVoicePresign(ticketId);

  const post = async (body: SendSupportMessageRequest) => {
    const message = { body, idempotencyKey: randomUuid() };
    await mutateAsync(message).catch((failure: unknown) => {
      if (!(failure instanceof NetworkError)) throw failure;
      // Only the answer may have been lost: under the same key the message arrives once.
      return mutateAsync(message);
    });
  };

  return {
    async sendPhoto({ uri }: PickedPhoto) {
      const body = await files.read(uri);
      if (body.length > MAX_PHOTO_BYTES) throw new Error("The photo is too large");
      const mimeType = "image/jpeg";
      const slot = await photoSlot.mutateAsync({ mimeType, contentLengthBytes: body.length });
      const photoS3Key = await upload(slot, { body, contentType: mimeType });
      await post({ kind: "photo", photoS3Key });
    },

    async sendVoice({ uri, durationMs, mimeType }: VoiceNote) {
      const body = await files.read(uri);
      const contentLengthBytes = Math.min(body.length, MAX_VOICE_BYTES);
      const slot = await voiceSlot.mutateAsync({ mimeType, contentLengthBytes });
      const voiceS3Key = await upload(slot, { body, contentType: mimeType });
      const voiceDurationMs = Math.min(30, Math.max(1, Math.round(durationMs / 1000))) * 1000;
      await post({ kind: "voice", voiceS3Key, voiceDurationMs });
    },
  };
}
