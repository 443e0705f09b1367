import { useRef, useState } from "react";
import { useSendText } from "#/api/chat";
import { ApiError, OfflineQueuedError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { fill } from "#/i18n/fill";
import { common } from "#/i18n/ru/common";
import { chat } from "#/i18n/ru/mode/customer/chat";
import { create } from "#/i18n/ru/mode/customer/create";
import type { PickedPhoto } from "#/platform/pictures/photoPicker.types";
import { randomUuid } from "#/platform/system/uuid";
import { useFormError } from "#/ui/form/useFormError";
import { pickPhoto } from "../photos/pickPhoto";
import { useRecoveredPhoto } from "../photos/useRecoveredPhoto";
import { useKeptText } from "../task/useKeptText";
import { useHoldToRecord } from "../voice/useHoldToRecord";
import type { VoiceNote } from "../voice/voiceRecorder";
import { useChatPhotosLimit } from "./useChatContext";
import { useSendMedia } from "./useSendMedia";

const sources = {
  title: chat.attach_choose_title,
  camera: chat.attach_camera,
  library: chat.attach_library,
};

const messageOf = (failure: unknown, otherwise: string) =>
  failure instanceof ApiError ? apiErrorMessage(failure) : otherwise;

/** What the user is writing, and the three ways to send: a text, a photo and a voice note. */
export function useChatComposer(taskId: string) {
  const photosLimit = useChatPhotosLimit(taskId);
  const [text, setText] = useKeptText(`chat ${taskId}`);
  const { error, tell, clear } = useFormError(chat.title);
  const [isAttaching, setAttaching] = useState(false);
  const [isSendingVoice, setSendingVoice] = useState(false);
  const textSending = useSendText(taskId);
  const { sendPhoto, sendVoice } = useSendMedia(taskId);
  /**
   * The last text that failed. The server may have it all the same, so the same text is sent again
   * under the same id.
   */
  const failed = useRef<{ body: string; clientMessageId: string }>(undefined);

  const write = (typed: string) => {
    // The same words typed again are a new message.
    failed.current = undefined;
    setText(typed);
  };

  const handleSend = async () => {
    const body = text.trim();
    if (!body) return;
    clear();
    // The message already shows in the chat. What the user types from now on is the next one.
    setText("");
    const message =
      failed.current?.body === body ? failed.current : { body, clientMessageId: randomUuid() };
    failed.current = undefined;
    try {
      await textSending.mutateAsync(message);
    } catch (failure) {
      if (failure instanceof OfflineQueuedError) return;
      failed.current = message;
      setText((typed) => (typed ? `${body}\n${typed}` : body));
      tell(messageOf(failure, common.unknown_error));
    }
  };

  const place = `chat ${taskId}`;
  const attach = async (bring: () => Promise<PickedPhoto | null>) => {
    if (isAttaching) return;
    setAttaching(true);
    try {
      const photo = await bring();
      if (photo) {
        clear();
        await sendPhoto(photo);
      }
    } catch (failure) {
      tell(messageOf(failure, chat.photo_upload_error));
    }
    setAttaching(false);
  };

  const addPhoto = () =>
    pickPhoto({
      place,
      texts: sources,
      message: fill(chat.attach_limit_hint, { n: photosLimit }),
      onCameraRefused: () => tell(create.photos_camera_denied),
    });
  useRecoveredPhoto({ place }, (photo) => void attach(async () => photo));

  const onNote = async (note: VoiceNote) => {
    setSendingVoice(true);
    try {
      await sendVoice(note);
    } catch (failure) {
      tell(messageOf(failure, chat.voice_upload_error));
    }
    setSendingVoice(false);
  };

  const recording = useHoldToRecord({
    onHold: clear,
    onNote: (note) => void onNote(note),
    onRefused: () => tell(chat.voice_permission_denied),
    onLost: () => tell(chat.voice_upload_error),
  });

  return {
    text,
    write,
    error,
    isAttaching,
    isSendingVoice,
    isSendingText: textSending.isPending,
    handleSend,
    attach: () => attach(addPhoto),
    recording,
  };
}
