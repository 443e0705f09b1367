import type { ServiceAct } from "@quorvel/contract/service-acts";
import { useState } from "react";
import { View } from "react-native";
import { extractDigits } from "#/i18n/phone";
import { service_acts as texts } from "#/i18n/ru/service_acts";
import { Button } from "#/ui/kit/Button";
import { Input } from "#/ui/kit/Input";
import { Text } from "#/ui/kit/Text";
import type { ActActions } from "./useActActions";

type Props = { act: ServiceAct; actions: ActActions };

const CODE_LENGTH = 6;

/** The performer asks for a code and signs with it. */
export function ActSigning({ act, actions }: Props) {
  const [code, setCode] = useState("");
  // A code that was asked for earlier doesn't bring the keyboard over the act.
  const [isAsked, setAsked] = useState(false);
  const { contentHash, challenge } = act;
  const { busy, running, send } = actions;

  const askCode = () => send("send-code", {}, () => setAsked(true));
  if (!challenge) {
    return (
      <Button
        label={texts.sign}
        disabled={busy}
        loading={running === "send-code"}
        onPress={askCode}
      />
    );
  }
  const sign = () =>
    send("sign", { code, challengeId: challenge.id, contentHash, consent: true }, () =>
      setCode(""),
    );
  return (
    <>
      <Input
        label={texts.code_label}
        hint={texts.code_hint}
        value={code}
        // Not cut by the field: a code that is pasted may have a space or a hyphen.
        onChangeText={(text) => setCode(extractDigits(text).slice(0, CODE_LENGTH))}
        keyboardType="number-pad"
        autoComplete="one-time-code"
        autoFocus={isAsked}
      />
      <Text variant="secondary" color="textSecondary">
        {texts.sign_consent}
      </Text>
      <View>
        <Button
          label={texts.sign_code}
          disabled={busy || code.length !== CODE_LENGTH}
          loading={running === "sign"}
          onPress={sign}
        />
        <Button
          label={texts.resend}
          variant="plain"
          disabled={busy}
          loading={running === "send-code"}
          onPress={askCode}
        />
      </View>
    </>
  );
}
