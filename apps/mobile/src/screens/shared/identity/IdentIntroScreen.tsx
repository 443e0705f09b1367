import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { useIdentityStatus } from "#/api/identity";
import { identityStatusKey } from "#/api/keys";
import { identity } from "#/i18n/ru/mode/performer/identity";
import type { CustomerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { useAfterCheck } from "./IdentityFlow";
import { IntroForm } from "./IntroForm";
import { useIdentityDraft } from "./identityDraft";
import { StatusMissing } from "./StatusMissing";
import { isSubmitted } from "./statusRules";

/** The start of an identity check. Anyone whose check waits for review or was passed is led on. */
export function IdentIntroScreen() {
  const status = useIdentityStatus();
  useOutdatedOnFocus(identityStatusKey);
  // Every visit starts without photos, and none may stay on the phone after it.
  useEffect(() => {
    const { reset } = useIdentityDraft.getState();
    reset();
    return reset;
  }, []);

  const isSent = isSubmitted(status.data);
  const isLeft = useIsFocused() && isSent;
  const after = useAfterCheck();
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const leave = useEffectEvent(() => replaceSelf(after, undefined));
  useEffect(() => {
    if (isLeft) leave();
  }, [isLeft]);

  return (
    <InnerScreen title={identity.intro.title} backTestID="ident-intro-back">
      {status.data && !isSent ? <IntroForm status={status} /> : <StatusMissing query={status} />}
    </InnerScreen>
  );
}
