import { LKNPD_CONSENT_OFFER_VERSION } from "@quorvel/contract/tax-status";
import { useState } from "react";
import { useLknpdBindStart, useLknpdBindVerify, useLknpdRevoke } from "../../../../api/taxCabinet";
import { apiErrorMessage } from "../../../../i18n/apiErrorMessage";
import { lknpd_bind } from "../../../../i18n/ru/mode/performer/lknpd_bind";
import { useFormError } from "../../../../ui/form/useFormError";

/** Binds the tax service's cabinet by a code from an SMS, and unbinds it. */
export function useBinding() {
  const start = useLknpdBindStart();
  const verify = useLknpdBindVerify();
  const revoke = useLknpdRevoke();
  const { error, tell, clear } = useFormError(lknpd_bind.title);
  const [hasConsented, setConsented] = useState(false);
  const [challenge, setChallenge] = useState<{ token: string; phone: string } | null>(null);
  const [code, setCode] = useState("");
  const onError = (failure: unknown) => tell(apiErrorMessage(failure));

  return {
    error,
    hasConsented,
    toggleConsent: () => setConsented(!hasConsented),
    /** Where the code went, once one was asked for. */
    sentTo: challenge?.phone,
    code,
    type: (text: string) => setCode(text.replace(/\D/g, "").slice(0, 6)),
    isSending: start.isPending,
    isVerifying: verify.isPending,
    isRevoking: revoke.isPending,

    onStart() {
      clear();
      start.mutate(undefined, {
        onSuccess: ({ challengeToken: token, phoneMasked: phone }) =>
          setChallenge({ token, phone }),
        onError,
      });
    },
    onVerify() {
      if (!challenge) return;
      clear();
      verify.mutate(
        {
          challengeToken: challenge.token,
          code,
          consentAccepted: true,
          consentOfferVersion: LKNPD_CONSENT_OFFER_VERSION,
        },
        {
          onSuccess: () => {
            setChallenge(null);
            setCode("");
          },
          onError,
        },
      );
    },
    onRevoke() {
      clear();
      revoke.mutate(undefined, { onError });
    },
  };
}

export type Binding = ReturnType<typeof useBinding>;
