import { useRef } from "react";
import type { TextInput } from "react-native";
import { chat } from "#/i18n/ru/mode/customer/chat";
import { IconButton } from "#/ui/kit/IconButton";
import { NoticeStrip } from "#/ui/notices/NoticeStrip";
import { ChatComposerInput } from "../conversation/ChatComposerInput";
import { ComposerBar } from "../conversation/ComposerBar";
import { SendButton } from "../conversation/SendButton";
import { HoldToRecordButton } from "../voice/HoldToRecordButton";
import { useChatComposer } from "./useChatComposer";

export function Composer({ taskId }: { taskId: string }) {
  const field = useRef<TextInput>(null);
  const { error, recording, ...composer } = useChatComposer(taskId);
  const { text, isAttaching, isSendingVoice } = composer;
  const canAttach = !isAttaching && !isSendingVoice;
  const hasText = text.trim() !== "";
  return (
    <>
      {error !== null && (
        <NoticeStrip wide isNews tone="danger" icon="alert-triangle" text={error} lines={2} />
      )}
      <ComposerBar
        recording={recording}
        hint={chat.voice_recording_hint}
        button={
          hasText && recording.isIdle ? (
            <SendButton
              label={chat.send}
              disabled={composer.isSendingText || isSendingVoice}
              onPress={() => {
                void composer.handleSend();
                // The button disappears with the text. Without this the field would lose its focus.
                field.current?.focus();
              }}
              testID="chat-task-send"
            />
          ) : (
            <HoldToRecordButton
              recording={recording}
              disabled={!canAttach}
              label={chat.voice_recording_hint}
              testID="chat-task-mic"
            />
          )
        }
      >
        <IconButton
          icon="smile"
          color="textSecondary"
          label={chat.emoji_btn_label}
          onPress={() => field.current?.focus()}
          testID="chat-task-emoji"
        />
        <ChatComposerInput
          ref={field}
          value={text}
          onChangeText={composer.write}
          placeholder={chat.placeholder}
          maxLength={1000}
          testID="chat-task-input"
        />
        <IconButton
          icon="paperclip"
          color="textSecondary"
          label={chat.attach_choose_title}
          busy={!canAttach}
          onPress={() => void composer.attach()}
          testID="chat-task-photo"
        />
      </ComposerBar>
    </>
  );
}
