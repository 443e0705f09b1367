import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { chat } from "#/i18n/ru/mode/customer/chat";
import { offline } from "#/i18n/ru/offline";
import type { CommonParams, PerformerStackParams, WorkingParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useStack } from "#/navigation/useStack";
import { useActiveChatScreen } from "#/push/useActiveChatScreen";
import { useOutbox } from "#/session/outbox";
import { useCurrentMode } from "#/session/session";
import { AboveKeyboard } from "#/ui/kit/AboveKeyboard";
import { Icon } from "#/ui/kit/Icon";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { space } from "#/ui/metrics";
import { NoticeStrip } from "#/ui/notices/NoticeStrip";
import { useTheme } from "#/ui/theme";
import { useTaskLive } from "../task/useTaskLive";
import { useVoicePlayerCleanupOnUnmount } from "../voice/voicePlayer";
import { Composer } from "./Composer";
import { ContextBanner } from "./ContextBanner";
import { MessageList } from "./MessageList";
import { useChatContext } from "./useChatContext";

/** The conversation of a task's customer and performer, for either of them. */
export function ChatTaskScreen() {
  const { taskId } = useParams("ChatTask");
  const { person, taskTitle } = useChatContext(taskId);
  const [photo, setPhoto] = useState<string | null>(null);
  const onSelfieRetry = useSelfieRetry(taskId);
  useTaskLive(taskId);
  useActiveChatScreen(taskId);
  useVoicePlayerCleanupOnUnmount();
  return (
    <InnerScreen title={chat.title}>
      <OutboxConflictBanner />
      <ContextBanner person={person} taskTitle={taskTitle} taskId={taskId} />
      <RulesBanner />
      <AboveKeyboard>
        <View style={styles.messages}>
          <MessageList
            taskId={taskId}
            partner={person?.name ?? "Собеседник"}
            onPhotoPress={setPhoto}
            onSelfieRetry={onSelfieRetry}
          />
        </View>
        <Composer taskId={taskId} />
      </AboveKeyboard>
      <PhotoLightbox uri={photo} onClose={() => setPhoto(null)} testID="chat-task-lightbox-close" />
    </InnerScreen>
  );
}

function useSelfieRetry(taskId: string): (() => void) | null {
  const { navigate } = useStack<PerformerStackParams>();
  const isPerformer = useCurrentMode() === "performer";
  return isPerformer ? () => navigate("IdentSelfieCheck", { taskId }) : null;
}

function OutboxConflictBanner() {
  const { navigate } = useStack<CommonParams & WorkingParams>();
  const hasConflict = useOutbox(({ items }) => items.some(({ state }) => state === "conflicted"));
  if (!hasConflict) return null;
  return (
    <Touchable onPress={() => navigate("Outbox")} testID="chat-task-outbox-banner">
      <NoticeStrip wide tone="danger" text={offline.outbox.attention_banner} leads />
    </Touchable>
  );
}

function RulesBanner() {
  const { colors } = useTheme();
  return (
    <View role="alert" style={[styles.strip, { backgroundColor: colors.brandLight }]}>
      <Icon name="info" size={16} color={colors.brandText} />
      <Text variant="small" color="brandText" maxFontSizeMultiplier={1.3} style={styles.text}>
        {chat.rules_banner}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  messages: { flex: 1 },
  strip: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    paddingHorizontal: space.screen,
    paddingVertical: space.line,
  },
  text: { flex: 1 },
});
