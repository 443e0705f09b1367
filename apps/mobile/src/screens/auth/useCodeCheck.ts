import { useRef, useState } from "react";
import { Keyboard } from "react-native";
import { useSendCode, useVerifyCode } from "#/api/account";
import { common } from "#/i18n/ru/common";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { type Cells, CODE_LENGTH, emptyCells } from "./codeEdit";
import { checkFailureText, codeOf, sendFailureText, spoilsCode } from "./failureText";
import { useCountdown } from "./useCountdown";

const RESEND_SECONDS = 60;

/** The code as it is typed, its check on the server, and a new one by SMS. */
export function useCodeCheck(phone: string) {
  const { mutateAsync: verifyCode } = useVerifyCode();
  const { mutateAsync: sendCode } = useSendCode();
  const [cells, setCells] = useState(emptyCells);
  const [error, setError] = useState<string | null>(null);
  const [busy, setBusy] = useState<"checking" | "resending" | null>(null);
  /** Grows each time the code has to be typed from the start. */
  const [round, setRound] = useState(0);
  const [secondsLeft, restartCountdown] = useCountdown(RESEND_SECONDS);
  // Two events may come before the next render, and each check costs the user one of a few tries.
  const running = useRef(false);

  const startOver = () => {
    setCells(emptyCells);
    setRound((last) => last + 1);
  };

  const run = async (kind: "checking" | "resending", work: () => Promise<void>) => {
    if (running.current) return;
    running.current = true;
    setBusy(kind);
    await work();
    running.current = false;
    setBusy(null);
  };

  const submit = (typed: Cells) => {
    const code = typed.join("");
    if (code.length !== CODE_LENGTH) return;
    void run("checking", async () => {
      setError(null);
      try {
        // The navigator follows the session; nothing is left to do here.
        await verifyCode({ phone, code, acceptedTerms: true });
      } catch (failure) {
        console.warn("[auth/verify-code]", codeOf(failure));
        setError(checkFailureText(failure));
        if (spoilsCode(failure)) startOver();
        // The digits stay. A cell selects its digit when it gets the focus again, so that a new one
        // takes its place.
        else Keyboard.dismiss();
      }
    });
  };

  const resend = () => {
    if (secondsLeft > 0) return;
    void run("resending", async () => {
      try {
        await sendCode({ phone });
        restartCountdown();
        setError(null);
        startOver();
      } catch (failure) {
        AppDialog.alert(common.error, sendFailureText(failure, ["RATE_LIMIT"]));
      }
    });
  };

  const type = (typed: Cells) => {
    setError(null);
    setCells(typed);
  };

  return { cells, type, error, busy, round, secondsLeft, submit, resend };
}
