import type { BusinessEmailStatus } from "@quorvel/contract/business";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { Button } from "#/ui/kit/Button";
import { InfoRow } from "#/ui/kit/InfoRow";
import { Input } from "#/ui/kit/Input";
import { StateTag } from "#/ui/kit/StateTag";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { isEmail } from "./address";
import { CODE_LENGTH, useEmailConfirmation } from "./useEmailConfirmation";

type Props = {
  email: string;
  /** The address to which the documents go until the new one is confirmed. */
  usedEmail: string | undefined;
  onChange: (email: string) => void;
  /** The server's state of the address; undefined until it is loaded. */
  state: BusinessEmailStatus | undefined;
  loading: boolean;
  failed: boolean;
  onRetry: () => void;
};

/** The address for the closing documents. The customer confirms it by a code from a letter. */
export function BusinessEmailVerification(props: Props) {
  const { email, usedEmail, onChange, state, loading, failed, onRetry } = props;
  const confirmation = useEmailConfirmation(email, state);
  const { challenge, isExpired, isVerified, secondsLeft, busy, code, error } = confirmation;
  // Holds the confirmed address that is being changed. Once another one is confirmed, the change is
  // over, even if that answer was lost.
  const [changed, setChanged] = useState<string | null>();
  const isChanging = changed !== undefined && changed === state?.verifiedEmail;
  // Stands above the buttons: the keyboard may cover what is below them.
  const failure = error && (
    <InlineNotice tone="error" title={texts.action_error_title} body={error} />
  );
  return (
    <View style={styles.column}>
      <Input
        value={email}
        onChangeText={onChange}
        editable={!busy && (!isVerified || isChanging)}
        keyboardType="email-address"
        autoComplete="email"
        autoCorrect={false}
        autoCapitalize="none"
        placeholder={texts.email_placeholder}
        accessibilityLabel={texts.email}
        hint={usedEmail ? `Пока документы приходят на ${usedEmail}.` : texts.email_hint}
        testID="business-email"
      />
      {isVerified ? (
        <View style={styles.verified}>
          <View>
            <StateTag state="done" text={texts.email_verified} />
          </View>
          {!isChanging && (
            <Button
              label={texts.email_change}
              variant="plain"
              onPress={() => setChanged(state?.verifiedEmail)}
            />
          )}
        </View>
      ) : (
        <>
          {challenge ? (
            <>
              <Text variant="secondary" color={isExpired ? "danger" : "textPrimary"}>
                {isExpired
                  ? texts.email_code_expired
                  : fill(texts.email_code_sent, { email: challenge.email })}
              </Text>
              <Input
                label={texts.email_code_label}
                value={code}
                // No `maxLength`: a pasted code may have a space or a hyphen.
                onChangeText={confirmation.changeCode}
                editable={!busy && !isExpired}
                keyboardType="number-pad"
                autoComplete="one-time-code"
                placeholder="000000"
                testID="business-email-code"
              />
              {failure}
              <Button
                label={texts.email_confirm}
                disabled={code.length !== CODE_LENGTH || isExpired || busy}
                loading={confirmation.isConfirming}
                onPress={confirmation.confirm}
                testID="business-email-confirm"
              />
            </>
          ) : (
            <>
              <InfoRow icon="info">{texts.email_verification_hint}</InfoRow>
              {failure}
            </>
          )}
          <Button
            label={sendLabel(secondsLeft, challenge !== null)}
            variant="secondary"
            disabled={busy || loading || failed || !isEmail(email) || secondsLeft > 0}
            loading={confirmation.isSending}
            onPress={confirmation.send}
            testID="business-email-send"
          />
        </>
      )}
      {failed && (
        <InlineNotice
          title={texts.email_refresh_error_title}
          body={texts.email_refresh_error}
          actionLabel={texts.email_refresh}
          onAction={onRetry}
          loading={loading}
          testID="business-email-refresh-error"
        />
      )}
    </View>
  );
}

function sendLabel(secondsLeft: number, isSent: boolean): string {
  if (secondsLeft > 0) return fill(texts.email_resend_countdown, { seconds: secondsLeft });
  return isSent ? texts.email_resend : texts.email_send;
}

const styles = StyleSheet.create({
  column: { gap: space.row },
  verified: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
  },
});
