/*
 * Sends a ticket's media in two steps: the file is uploaded to a slot requested for it, then a
 * message that carries the resulting key is posted. Photos are remembered until their message is
 * accepted, so a second try with the same picture skips the upload and repeats the same message.
 * Voice notes get a new upload and a new key each time.
 */
import type { SendSupportMessageRequest } from "@quorvel/contract/support-messages";
import { useRef } from "react";
import { putFile } from "#/api/request/putFile";
import type { Keyed } from "#/api/support";
import {
  type useSendTicketMessage,
  useTicketPhotoPresign,
  useTicketVoicePresign,
} from "#/api/supportTicket";
import type { PickedPhoto } from "#/platform/pictures/photoPicker.types";
import { randomUuid } from "#/platform/system/uuid";
import { readOfflineMedia } from "#/session/offlineMedia";
import type { VoiceNote } from "../../voice/voiceRecorder";

const MAX_PHOTO_BYTES = 2_000_000;
const MAX_VOICE_BYTES = 200_000;

type Message = Keyed<SendSupportMessageRequest>;

/** Sends photos and voice notes. Both throw when sending fails: nothing waits in the outbox. */
export function useSendTicketMedia(
  ticketId: string,
  { mutateAsync }: ReturnType<typeof useSendTicketMessage>,
) {
  const photoSlot = useTicketPhotoPresign(ticketId);
  const voiceSlot = useTicketVoicePresign(ticketId);
  /** The last photo that failed. Chosen again, it is the same message and can't arrive twice. */
  const failed = useRef<{ bytes: Uint8Array; message: Message }>(undefined);

  const upload = async (uri: string): Promise<Message> => {
    const mimeType = "image/jpeg";
    const file = { uri, contentType: mimeType, maxBytes: MAX_PHOTO_BYTES };
    const photoS3Key = await putFile(file, (contentLengthBytes) =>
      photoSlot.mutateAsync({ mimeType, contentLengthBytes }),
    );
    // The idempotency key is made with the message and stays with it, so a repeated post carries
    // the same key.
    return { body: { kind: "photo", photoS3Key }, idempotencyKey: randomUuid() };
  };

  return {
    async sendPhoto({ uri }: PickedPhoto) {
      const bytes = await readOfflineMedia(uri);
      const before = failed.current;
      // Compares content and not the `uri`, which may differ when the same picture is chosen
      // again.
      const isSame = before && isEqual(before.bytes, bytes);
      const message = isSame ? before.message : await upload(uri);
      // Set before posting and cleared after it: if the post throws, the message stays for the
      // next try.
      failed.current = { bytes, message };
      await mutateAsync(message);
      failed.current = undefined;
    },

    async sendVoice({ uri, durationMs, mimeType }: VoiceNote) {
      const voiceS3Key = await putFile({ uri, contentType: mimeType }, (size) =>
        voiceSlot.mutateAsync({ mimeType, contentLengthBytes: Math.min(size, MAX_VOICE_BYTES) }),
      );
      // Whole seconds from 1 to 30, in milliseconds: 400 becomes 1000, 12600 becomes 13000 and
      // 31200 becomes 30000.
      const voiceDurationMs = Math.min(30, Math.max(1, Math.round(durationMs / 1000))) * 1000;
      const body = { kind: "voice", voiceS3Key, voiceDurationMs } as const;
      await mutateAsync({ body, idempotencyKey: randomUuid() });
    },
  };
}

const isEqual = (one: Uint8Array, other: Uint8Array): boolean =>
  one.length === other.length && one.every((byte, at) => byte === other[at]);
