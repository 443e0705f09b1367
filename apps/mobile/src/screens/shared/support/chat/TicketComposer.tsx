/*
 * Lets the user write, attach a photo or hold a button to record a voice note for one ticket. Text
 * goes out through `writing`, media through `useSendTicketMedia`, and both use the parent's `post`
 * mutation. Each way of sending runs inside `errorLine.attempt`, which clears the last failure
 * first and turns a new one into text. The bar shows the send button only while there is text and
 * no recording is going on; otherwise the microphone stays in its place.
 */
import { type ReactNode, useState } from "react";
import type { useSendTicketMessage } from "#/api/supportTicket";
import { support } from "#/i18n/ru/support";
import type { PickedPhoto } from "#/platform/pictures/photoPicker.types";
import { IconButton } from "#/ui/kit/IconButton";
import { ChatComposerInput } from "../../conversation/ChatComposerInput";
import { ComposerBar } from "../../conversation/ComposerBar";
import { SendButton } from "../../conversation/SendButton";
import { pickPhoto } from "../../photos/pickPhoto";
import { useRecoveredPhoto } from "../../photos/useRecoveredPhoto";
import { HoldToRecordButton } from "../../voice/HoldToRecordButton";
import { useHoldToRecord } from "../../voice/useHoldToRecord";
import type { ErrorLine } from "./useErrorLine";
import { useSendTicketMedia } from "./useSendTicketMedia";
import type { useSendTicketText } from "./useSendTicketText";

const texts = support.chat;
const sources = {
  title: texts.attach_choose_title,
  camera: texts.attach_camera,
  library: texts.attach_library,
};

type Props = {
  ticketId: string;
  post: ReturnType<typeof useSendTicketMessage>;
  writing: ReturnType<typeof useSendTicketText>;
  errorLine: ErrorLine;
  /** Shown before the field. */
  leading: ReactNode;
};

/** Nothing waits in the outbox here: a message that fails stays with the user, to be sent again. */
export function TicketComposer({ ticketId, post, writing, errorLine, leading }: Props) {
  const { text, setText, handleSend } = writing;
  const { sendPhoto, sendVoice } = useSendTicketMedia(ticketId, post);
  // The two values differ in effect: either one blocks the microphone and marks the paperclip as
  // busy, but only "voice" also blocks the send button. Text can still go out while a photo is
  // being prepared, until the photo's own message is being posted.
  const [mediaBusy, setMediaBusy] = useState<"photo" | "voice">();

  const place = `ticket ${ticketId}`;
  // `bring` gives null when there is no photo to send; the attempt then ends without an error.
  const attach = async (bring: () => Promise<PickedPhoto | null>) => {
    setMediaBusy("photo");
    await errorLine.attempt(async () => {
      const photo = await bring();
      if (photo) await sendPhoto(photo);
    }, texts.photo_upload_error);
    // `attempt` catches what `work` throws, so this line is reached after a failure too. Otherwise
    // the microphone would stay disabled.
    setMediaBusy(undefined);
  };
  // The picker below is given the same `place`, which ties a recovered photo to this ticket. It
  // then takes the same path as one just picked, with the same busy state and error text.
  useRecoveredPhoto({ place }, (photo) => void attach(async () => photo));
  const recording = useHoldToRecord({
    onHold: errorLine.clear,
    onRefused: () => errorLine.say(texts.voice_permission_denied),
    onLost: () => errorLine.say(texts.voice_upload_error),
    onNote: async (note) => {
      setMediaBusy("voice");
      await errorLine.attempt(() => sendVoice(note), texts.voice_upload_error);
      setMediaBusy(undefined);
    },
  });

  return (
    <ComposerBar
      recording={recording}
      hint={texts.voice_recording_hint}
      button={
        recording.isIdle && text.trim() !== "" ? (
          <SendButton
            label={texts.send}
            disabled={post.isPending || mediaBusy === "voice"}
            onPress={() => void errorLine.attempt(handleSend, texts.send_error)}
            testID="support-chat-send"
          />
        ) : (
          <HoldToRecordButton
            recording={recording}
            label={texts.voice_recording_hint}
            disabled={mediaBusy !== undefined}
            testID="support-chat-mic"
          />
        )
      }
    >
      {leading}
      <ChatComposerInput
        value={text}
        onChangeText={setText}
        placeholder={texts.placeholder}
        maxLength={4000}
        testID="support-chat-input"
      />
      <IconButton
        icon="paperclip"
        color="textSecondary"
        label={texts.attach_choose_title}
        busy={mediaBusy !== undefined}
        onPress={() => void attach(() => pickPhoto({ place, texts: sources }))}
        testID="support-chat-photo"
      />
    </ComposerBar>
  );
}
