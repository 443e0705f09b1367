import { LKNPD_CONSENT_OFFER_VERSION } from "@quorvel/contract/tax-status";
import { useState } from "react";
import { useLknpdBindStart, useLknpdBindVerify } from "#/api/taxCabinet";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { lknpd_bind } from "#/i18n/ru/mode/performer/lknpd_bind";
import { digitsOf } from "#/ui/form/typed";
import { useFormError } from "#/ui/form/useFormError";

/** Binds the performer's account at the tax service by a code from an SMS. */
export function useBinding() {
  const start = useLknpdBindStart();
  const verify = useLknpdBindVerify();
  const { error, tell, clear } = useFormError(lknpd_bind.title);
  const [challenge, setChallenge] = useState<{ token: string; phone: string } | null>(null);
  const [code, setCode] = useState("");
  const orTell = (sending: Promise<void>) => {
    clear();
    sending.catch((failure: unknown) => tell(apiErrorMessage(failure)));
  };

  return {
    error,
    /** The masked phone number that the code was sent to. */
    sentTo: challenge?.phone,
    code,
    type: (text: string) => setCode(digitsOf(text, 6)),
    isSending: start.isPending,
    isVerifying: verify.isPending,

    onStart: () =>
      orTell(
        start
          .mutateAsync()
          .then(({ challengeToken: token, phoneMasked: phone }) => setChallenge({ token, phone })),
      ),
    onVerify() {
      if (!challenge) return;
      const answer = verify.mutateAsync({
        challengeToken: challenge.token,
        code,
        consentAccepted: true,
        consentOfferVersion: LKNPD_CONSENT_OFFER_VERSION,
      });
      orTell(
        answer.then(() => {
          setChallenge(null);
          setCode("");
        }),
      );
    },
  };
}

export type Binding = ReturnType<typeof useBinding>;
