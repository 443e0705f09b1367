import { useEffect, useEffectEvent, useRef, useState } from "react";
import { Keyboard, type ScrollView, StyleSheet, View } from "react-native";
import { BottomSheet } from "#/ui/kit/BottomSheet";
import { Button } from "#/ui/kit/Button";
import { ChoiceRow } from "#/ui/kit/ChoiceRow";
import { SheetHead } from "#/ui/kit/SheetHead";
import { Text } from "#/ui/kit/Text";
import { ThemedTextInput } from "#/ui/kit/ThemedTextInput";
import { space } from "#/ui/metrics";

type CancelReason<Code extends string> = {
  reasonCode: Code;
  /** What the user wrote about it. */
  reason?: string;
};

type Texts = {
  title: string;
  warningText: string;
  commentPlaceholder: string;
  commentPlaceholderOther: string;
  commentHintOther: string;
  confirmLabel: string;
  closeLabel: string;
};

type Props<Code extends string> = {
  visible: boolean;
  onClose: () => void;
  /** The caller sends the choice, and closes the sheet when that is done. */
  onConfirm: (choice: CancelReason<Code>) => void;
  submitting?: boolean;
  reasons: readonly { code: Code; label: string }[];
  texts: Texts;
};

const SHORTEST_EXPLANATION = 3;

/** Asks the customer or the performer why they leave an accepted task. Opens empty every time. */
export function CancelReasonSheet<Code extends string>(props: Props<Code>) {
  const { visible, onClose, submitting = false, ...rest } = props;
  const scroll = useRef<ScrollView>(null);
  return (
    <BottomSheet
      visible={visible}
      onClose={onClose}
      dismissible={!submitting}
      closeAccessibilityLabel={rest.texts.closeLabel}
      scrollRef={scroll}
    >
      <Choice
        onClose={onClose}
        submitting={submitting}
        onKeyboardOverComment={() => scroll.current?.scrollToEnd()}
        {...rest}
      />
    </BottomSheet>
  );
}

function Choice<Code extends string>({
  onClose,
  onConfirm,
  submitting,
  reasons,
  texts,
  onKeyboardOverComment,
}: Omit<Props<Code>, "visible"> & { submitting: boolean; onKeyboardOverComment: () => void }) {
  const [chosen, setChosen] = useState<Code>();
  const [comment, setComment] = useState("");
  const [isCommenting, setCommenting] = useState(false);
  const bringIntoSight = useEffectEvent(onKeyboardOverComment);
  useEffect(() => {
    if (!isCommenting) return undefined;
    const listener = Keyboard.addListener("keyboardDidShow", () => bringIntoSight());
    return () => listener.remove();
  }, [isCommenting]);
  const reason = comment.trim();
  const isOther = chosen === "other";
  const isValid = chosen !== undefined && (!isOther || reason.length >= SHORTEST_EXPLANATION);

  return (
    <View style={styles.sheet}>
      <SheetHead title={texts.title} text={texts.warningText} />
      <View role="radiogroup" aria-label={texts.title} style={styles.reasons}>
        {reasons.map(({ code, label }) => (
          <ChoiceRow
            key={code}
            label={label}
            chosen={code === chosen}
            disabled={submitting}
            onPress={() => setChosen(code)}
            testID={`cancel-reason-${code}`}
          />
        ))}
      </View>
      <View style={styles.comment}>
        <ThemedTextInput
          multiline
          maxLength={200}
          editable={!submitting}
          value={comment}
          onChangeText={setComment}
          onFocus={() => setCommenting(true)}
          onBlur={() => setCommenting(false)}
          placeholder={isOther ? texts.commentPlaceholderOther : texts.commentPlaceholder}
          aria-label={isOther ? texts.commentPlaceholderOther : texts.commentPlaceholder}
          textAlignVertical="top"
          testID="cancel-reason-comment"
          style={styles.field}
        />
        {isOther && (
          <Text variant="small" color="textSecondary">
            {texts.commentHintOther}
          </Text>
        )}
      </View>
      <View style={styles.buttons}>
        <Button
          label={texts.confirmLabel}
          variant="danger"
          disabled={!isValid}
          loading={submitting}
          onPress={() => chosen && onConfirm({ reasonCode: chosen, ...(reason && { reason }) })}
          testID="cancel-reason-confirm"
        />
        <Button
          label={texts.closeLabel}
          variant="ghost"
          disabled={submitting}
          onPress={onClose}
          testID="cancel-reason-close"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: space.block },
  reasons: { gap: space.item },
  comment: { gap: space.line },
  field: { minHeight: 64, padding: space.row },
  buttons: { gap: space.item },
});
