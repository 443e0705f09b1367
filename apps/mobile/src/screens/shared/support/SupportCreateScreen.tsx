import type { PerformerComplaintReasonCode } from "@quorvel/contract/shared";
import { useEffect, useRef, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useCreateTicket } from "#/api/support";
import { support } from "#/i18n/ru/support";
import type { SupportParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useStack } from "#/navigation/useStack";
import { useFormError } from "#/ui/form/useFormError";
import { AboveKeyboard } from "#/ui/kit/AboveKeyboard";
import { BottomBar } from "#/ui/kit/BottomBar";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Text } from "#/ui/kit/Text";
import { ThemedTextInput } from "#/ui/kit/ThemedTextInput";
import { space } from "#/ui/metrics";
import { NoticeStrip } from "#/ui/notices/NoticeStrip";
import { ComplaintReasonChoice } from "./ComplaintReasonChoice";
import { createFailureText } from "./createFailureText";
import { useKeptWords } from "./keptWords";
import { placeOfNew, ticketContext } from "./ticketContext";

const texts = support.create;

/** Opens a ticket with its first message. Photos and voice notes are sent later, in its chat. */
export function SupportCreateScreen() {
  const navigation = useStack<SupportParams>();
  const opened = useParams("SupportCreate");
  const { banner, source, related } = ticketContext(opened);
  const create = useCreateTicket();
  const { text, setText, keyOf, arrived } = useKeptWords(placeOfNew(opened));
  const [reason, setReason] = useState<PerformerComplaintReasonCode>();
  const { error, tell, clear } = useFormError(texts.title);
  const scroll = useRef<ScrollView>(null);

  useEffect(() => {
    // The error shows below the field, which may be higher than the space above the keyboard.
    if (error !== null) scroll.current?.scrollToEnd();
  }, [error]);

  const isComplaint = source === "performer_complaint";
  const isReady = text.trim() !== "" && (!isComplaint || reason !== undefined);

  const submit = async () => {
    clear();
    const message = { firstMessageKind: "text", text: text.trim(), source, ...related } as const;
    const body = isComplaint ? { ...message, performerComplaintReasonCode: reason } : message;
    try {
      const { ticketId } = await create.mutateAsync({ body, idempotencyKey: keyOf(body) });
      arrived(text);
      // If the user has left the form meanwhile, they find the ticket in the list.
      if (navigation.isFocused()) navigation.replace("SupportChat", { ticketId });
    } catch (failure) {
      tell(createFailureText(failure));
    }
  };

  return (
    <InnerScreen title={texts.title}>
      <AboveKeyboard>
        <ScrollView
          ref={scroll}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
        >
          {banner && <NoticeStrip text={banner} />}
          {isComplaint && (
            <ComplaintReasonChoice
              chosen={reason}
              onChoose={(code) => {
                setReason(code);
                clear();
                // Brings the text field into sight, which comes next.
                scroll.current?.scrollToEnd();
              }}
            />
          )}
          <Text color="textSecondary">
            {isComplaint ? texts.complaint_subtitle : texts.subtitle}
          </Text>
          <View style={styles.message}>
            <ThemedTextInput
              value={text}
              onChangeText={(typed) => {
                setText(typed);
                clear();
              }}
              multiline
              autoFocus
              maxLength={4000}
              // The form closes with the answer, and text typed meanwhile would be lost.
              editable={!create.isPending}
              textAlignVertical="top"
              placeholder={texts.placeholder}
              aria-label={texts.placeholder}
              testID="support-create-input"
              style={styles.input}
            />
            <Text variant="label" color="textSecondary">
              {texts.attach_hint}
            </Text>
            {error !== null && (
              <Text variant="secondary" color="danger" role="alert">
                {error}
              </Text>
            )}
          </View>
        </ScrollView>
        <BottomBar>
          <Button
            label={create.isPending ? texts.submitting : texts.submit}
            onPress={() => void submit()}
            disabled={!isReady}
            loading={create.isPending}
            testID="support-create-submit"
          />
        </BottomBar>
      </AboveKeyboard>
    </InnerScreen>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, padding: space.screen, gap: space.block },
  message: { flexGrow: 1, gap: space.item },
  input: { minHeight: 160, maxHeight: 320, padding: space.row },
});
