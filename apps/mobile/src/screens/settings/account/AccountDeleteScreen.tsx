import { useRef, useState } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { useDeleteAccount } from "#/api/account";
import { extractDigits, toBackendPhone, wholePhoneDigits } from "#/i18n/phone";
import { common } from "#/i18n/ru/common";
import { set } from "#/i18n/ru/set";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Bullet } from "#/ui/kit/Bullet";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { CheckboxRow } from "#/ui/kit/CheckboxRow";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Input } from "#/ui/kit/Input";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { deletionFailureText } from "./deletionFailureText";

const texts = set.account_delete;

export function AccountDeleteScreen() {
  const ownDigits = useAuthStore(({ user }) => wholePhoneDigits(user?.phone ?? ""));
  const { mutateAsync, isPending } = useDeleteAccount();
  const [phone, setPhone] = useState("");
  const [reason, setReason] = useState("");
  const [isAware, setAware] = useState(false);
  const [failure, setFailure] = useState<string>();
  const form = useRef<ScrollView>(null);

  const digits = wholePhoneDigits(phone);
  const isOwnPhone = digits !== null && digits === ownDigits;
  // A number with too many digits never becomes whole, so it is reported as wrong at once.
  const isTyped = digits !== null || extractDigits(phone).length > 10;

  const remove = async () => {
    setFailure(undefined);
    try {
      await mutateAsync({
        phoneConfirmation: toBackendPhone(digits ?? ""),
        reason: reason.trim() || undefined,
      });
    } catch (error) {
      setFailure(deletionFailureText(error));
    }
  };
  const onSubmit = () =>
    AppDialog.alert(texts.confirm_title, texts.confirm_body, [
      { text: common.cancel, style: "cancel" },
      { text: texts.confirm_yes, style: "destructive", onPress: () => void remove() },
    ]);

  return (
    <InnerScreen title={texts.title} backTestID="account-delete-back">
      <ScreenScroll
        ref={form}
        // A refusal appears at the end of the form, which may lie below the edge of the screen.
        onContentSizeChange={() => failure && form.current?.scrollToEnd()}
      >
        <InlineNotice title={texts.lead} />
        <Consequences title={texts.removed_title} items={texts.removed_items} />
        <Consequences title={texts.kept_title} items={texts.kept_items} />
        <Card style={styles.form}>
          <View style={styles.phone}>
            <Input
              label={texts.phone_label}
              value={phone}
              onChangeText={(text) => {
                setPhone(text);
                setFailure(undefined);
              }}
              placeholder="+7 900 000-00-00"
              keyboardType="phone-pad"
              error={isTyped && !isOwnPhone ? texts.phone_mismatch : undefined}
              testID="account-delete-phone"
            />
            <Text variant="label" color="textSecondary">
              {texts.phone_hint}
            </Text>
          </View>
          <Input
            label={texts.reason_label}
            value={reason}
            onChangeText={setReason}
            placeholder={texts.reason_placeholder}
            multiline
            numberOfLines={3}
            maxLength={200}
            testID="account-delete-reason"
          />
          <CheckboxRow
            label={texts.ack}
            checked={isAware}
            onPress={() => setAware(!isAware)}
            tone="danger"
            testID="account-delete-ack"
          />
        </Card>
        {failure !== undefined && <InlineNotice title={failure} tone="error" />}
        <Button
          label={texts.submit}
          variant="danger"
          disabled={!isOwnPhone || !isAware}
          loading={isPending}
          onPress={onSubmit}
          testID="account-delete-submit"
        />
      </ScreenScroll>
    </InnerScreen>
  );
}

function Consequences({ title, items }: { title: string; items: readonly string[] }) {
  return (
    <Card style={styles.list}>
      <Text role="heading" variant="cardTitle">
        {title}
      </Text>
      {items.map((item) => (
        <Bullet key={item} color="textSecondary">
          {item}
        </Bullet>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.item },
  phone: { gap: space.line },
  form: { gap: space.block },
});
