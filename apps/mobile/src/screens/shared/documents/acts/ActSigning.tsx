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

/** Lets the performer ask for a code and sign the act with it. */
export function ActSigning({ act, actions }: Props) {
  const [code, setCode] = useState("");
  // Only a code asked for on this visit opens the keyboard, which hides a part of the act.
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
        // No `maxLength`, which would cut a pasted code that has a space or a hyphen.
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
