import type { SendSupportMessageRequest } from "@quorvel/contract/support";
import { putFile } from "../../../../api/putFile";
import {
  type useSendTicketMessage,
  useTicketPhotoPresign,
  useTicketVoicePresign,
} from "../../../../api/support";
import { NetworkError } from "../../../../base/errors";
import type { PickedPhoto } from "../../../../platform/pictures/photoPicker.types";
import { randomUuid } from "../../../../platform/system/uuid";
import type { VoiceNote } from "../../voice/voiceRecorder";

const MAX_PHOTO_BYTES = 2_000_000;
const MAX_VOICE_BYTES = 200_000;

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
      const mimeType = "image/jpeg";
      const file = { uri, contentType: mimeType, maxBytes: MAX_PHOTO_BYTES };
      const photoS3Key = await putFile(file, (contentLengthBytes) =>
        photoSlot.mutateAsync({ mimeType, contentLengthBytes }),
      );
      await post({ kind: "photo", photoS3Key });
    },

    async sendVoice({ uri, durationMs, mimeType }: VoiceNote) {
      const voiceS3Key = await putFile({ uri, contentType: mimeType }, (size) =>
        voiceSlot.mutateAsync({ mimeType, contentLengthBytes: Math.min(size, MAX_VOICE_BYTES) }),
      );
      const voiceDurationMs = Math.min(30, Math.max(1, Math.round(durationMs / 1000))) * 1000;
      await post({ kind: "voice", voiceS3Key, voiceDurationMs });
    },
  };
}
