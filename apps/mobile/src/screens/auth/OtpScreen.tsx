import { SendCodeRequestSchema } from "@quorvel/contract/account";
import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { auth } from "#/i18n/ru/auth";
import { common } from "#/i18n/ru/common";
import type { AuthStackParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { EntryScreen } from "#/ui/kit/EntryScreen";
import { Text } from "#/ui/kit/Text";
import { size } from "#/ui/metrics";
import { CodeCells } from "./CodeCells";
import { useCodeCheck } from "./useCodeCheck";

const texts = auth.otp;

export function OtpScreen() {
  const request = SendCodeRequestSchema.safeParse(useParams("Otp"));
  return request.success ? <CodeEntry phone={request.data.phone} /> : <BackToPhoneEntry />;
}

/** A link can open this screen without a phone number: then no code was sent. */
function BackToPhoneEntry() {
  const { popTo } = useStack<AuthStackParams>();
  useEffect(() => popTo("PhoneEntry"), [popTo]);
  return null;
}

function CodeEntry({ phone }: { phone: string }) {
  const { popTo } = useStack<AuthStackParams>();
  const check = useCodeCheck(phone);
  const { cells, error, busy, secondsLeft } = check;
  return (
    <EntryScreen
      title={texts.title}
      subtitle={texts.subtitle_prefix + phone}
      onBack={() => popTo("PhoneEntry")}
    >
      <CodeCells
        cells={cells}
        onType={check.type}
        onLast={check.submit}
        round={check.round}
        invalid={error !== null}
        editable={busy === null}
      />
      {error !== null && (
        <Text variant="secondary" color="danger" role="alert">
          {error}
        </Text>
      )}
      {error !== null && !cells.includes("") && (
        <Button label={common.retry} onPress={() => check.submit(cells)} testID="auth-otp-retry" />
      )}
      {secondsLeft > 0 || busy === "checking" ? (
        // Text instead of a disabled button, so that people can read how long to wait.
        <View style={styles.wait}>
          <Text variant="secondary" color="textSecondary">
            {busy === "checking" ? common.loading : fill(texts.resend_in, { seconds: secondsLeft })}
          </Text>
        </View>
      ) : (
        <Button
          label={texts.resend}
          variant="ghost"
          onPress={check.resend}
          loading={busy === "resending"}
        />
      )}
    </EntryScreen>
  );
}

const styles = StyleSheet.create({
  // As high as the button that replaces it.
  wait: { minHeight: size.button, alignItems: "center", justifyContent: "center" },
});
