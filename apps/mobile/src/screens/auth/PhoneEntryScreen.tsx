import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useSendCode } from "#/api/account";
import { isPhoneComplete, toBackendPhone } from "#/i18n/phone";
import { auth } from "#/i18n/ru/auth";
import { common } from "#/i18n/ru/common";
import { legal } from "#/i18n/ru/legal";
import type { AuthStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { DemoEnvBanner } from "#/ui/demo/DemoEnvBanner";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { EntryScreen } from "#/ui/kit/EntryScreen";
import { PhoneInput } from "#/ui/kit/PhoneInput";
import { Text } from "#/ui/kit/Text";
import { TextLink } from "#/ui/kit/TextLink";
import { space } from "#/ui/metrics";
import { sendFailureText } from "./failureText";

const texts = auth.phone;

export function PhoneEntryScreen() {
  const navigation = useStack<AuthStackParams>();
  const sendCode = useSendCode();
  const [digits, setDigits] = useState("");

  const canSubmit = isPhoneComplete(digits) && !sendCode.isPending;

  const submit = () => {
    const phone = toBackendPhone(digits);
    sendCode.mutate(
      { phone },
      {
        onSuccess: () => navigation.navigate("Otp", { phone }),
        onError: (error) =>
          AppDialog.alert(
            common.error,
            sendFailureText(error, ["PHONE_INVALID", "OTP_LIMIT", "RATE_LIMIT", "SMS_SEND_FAILED"]),
          ),
      },
    );
  };

  return (
    <EntryScreen isFirst title={texts.title} subtitle={texts.subtitle} notice={<DemoEnvBanner />}>
      <PhoneInput
        digits={digits}
        onChange={setDigits}
        placeholder={texts.placeholder}
        accessibilityLabel="Номер телефона"
        autoComplete="tel"
        autoFocus
        onSubmitEditing={() => canSubmit && submit()}
        testID="auth-phone-input"
      />
      <Agreement />
      <Button
        label={texts.submit}
        onPress={submit}
        disabled={!canSubmit}
        loading={sendCode.isPending}
        testID="auth-phone-submit"
      />
    </EntryScreen>
  );
}

function Agreement() {
  const navigation = useNavigation();
  const title = legal.doc_type_labels.pdn_policy;
  return (
    <Text variant="label" color="textSecondary" style={styles.agreement}>
      {texts.agreement_prefix}
      <TextLink
        onPress={() => navigation.navigate("PolicyDoc", { docType: "rules" })}
        testID="auth-phone-link-terms"
      >
        {texts.agreement_terms}
      </TextLink>
      {texts.agreement_and}
      <TextLink
        onPress={() => navigation.navigate("PolicyDoc", { docType: "pdn_policy", title })}
        testID="auth-phone-link-privacy"
      >
        {texts.agreement_privacy}
      </TextLink>
      .
    </Text>
  );
}

const styles = StyleSheet.create({ agreement: { lineHeight: 20, marginBottom: space.item } });
