import type { BusinessEmailStatus } from "@quorvel/contract/business";
import { useState } from "react";
import { useBusinessEmailConfirm, useBusinessEmailSend } from "#/api/business";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { digitsOf } from "#/ui/form/typed";
import { useNow } from "#/ui/useNow";
import { emailAddress, isVerifiedEmail } from "./address";

export const CODE_LENGTH = 6;

const timeOf = (at: string | null | undefined): number => Date.parse(at ?? "") || 0;

/** Confirms an address by a code from a letter. The code expires after a while. */
export function useEmailConfirmation(email: string, state: BusinessEmailStatus | undefined) {
  const send = useBusinessEmailSend();
  const confirm = useBusinessEmailConfirm();
  const address = emailAddress(email);
  const challenge = state?.pending?.email === address ? state.pending : null;

  const resendAt = timeOf(state?.resendAt);
  const expiresAt = timeOf(challenge?.expiresAt);
  const now = useNow(1_000, Math.max(resendAt, expiresAt));

  // A typed code and a failure belong to one address and one letter.
  const about = `${email} ${challenge?.challengeId}`;
  const [entry, setEntry] = useState<{ about: string; code: string; error?: string }>();
  const { code, error } = entry?.about === about ? entry : { code: "", error: undefined };
  const tell = (reason: unknown) => setEntry({ about, code, error: apiErrorMessage(reason) });

  return {
    challenge,
    isExpired: challenge !== null && expiresAt <= now,
    isVerified: isVerifiedEmail(state, email),
    /** Seconds until another letter can be sent. */
    secondsLeft: Math.max(0, Math.ceil((resendAt - now) / 1000)),
    isSending: send.isPending,
    isConfirming: confirm.isPending,
    busy: send.isPending || confirm.isPending,
    code,
    changeCode: (text: string) => setEntry({ about, code: digitsOf(text, CODE_LENGTH) }),
    error,
    send(): void {
      setEntry({ about, code });
      void send.mutateAsync(address).catch(tell);
    },
    confirm(): void {
      if (!challenge) return;
      setEntry({ about, code });
      const { challengeId } = challenge;
      void confirm.mutateAsync({ email: address, challengeId, code }).catch(tell);
    },
  };
}
