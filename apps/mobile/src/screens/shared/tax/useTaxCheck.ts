import type { PassportData } from "@quorvel/contract/shared";
import { useState } from "react";
import { Keyboard } from "react-native";
import { useCheckInnStatus, useResolveInn } from "#/api/selfEmployed";
import type { PerformerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { useAuthStore } from "#/session/session";
import { digitsOf, ymdToDmy } from "#/ui/form/typed";
import { useOneRun } from "#/ui/form/useOneRun";
import { classifyError, refusalCode, type TaxFailure } from "./failure";
import { blankPassport, type PassportFields, passportOf } from "./passport";
import { useFnsConsent } from "./useFnsConsent";

/** What a proven number is wanted for. Without it, it is the status of a self-employed person. */
export type InnPurpose = {
  /** Called once it is certain that the number is the person's own; the check lasts until it ends. */
  onInnResolved?: () => Promise<unknown>;
  /** Asks in the place of the performers' own request. */
  verifyCustomer?: (passport: PassportData) => Promise<{ ownershipVerified: boolean }>;
};

type Step = "passport" | "notFound" | "manual";

/** What was typed, and what came of sending it. */
export function useTaxCheck({ onInnResolved, verifyCustomer }: InnPurpose) {
  const user = useAuthStore((state) => state.user);
  const replaceSelf = useReplaceSelf<PerformerStackParams>();
  const { mutateAsync: resolveInn, reset } = useResolveInn();
  const innStatus = useCheckInnStatus();
  const consent = useFnsConsent();
  const { busy, run } = useOneRun();
  const [step, setStep] = useState<Step>("passport");
  const [fields, setFields] = useState(() => blankPassport(ymdToDmy(user?.birthDate)));
  const [inn, setInn] = useState("");
  const [failure, setFailure] = useState<TaxFailure | null>(null);
  const [resolvedInn, setResolvedInn] = useState<string | null>(null);

  const becomeSelfEmployed = () => replaceSelf("PerformerBecomeSelfEmployed", undefined);
  const fail = (during: string) => (error: unknown) => {
    console.warn(`[PerformerSelfEmployed] ${during} failed`, { code: refusalCode(error) });
    setFailure(classifyError(error));
  };

  /** The caller goes on by itself, and only it knows whether that succeeds. */
  async function proveOwnership(passport: PassportData, goOn: () => Promise<unknown>) {
    const { ownershipVerified } = verifyCustomer
      ? await verifyCustomer(passport)
      : await resolveInn({ passport, purpose: "ip" });
    if (!ownershipVerified) return setFailure("inn_not_resolved");
    setFields(({ birthDate }) => blankPassport(birthDate));
    await goOn();
  }

  async function findStatus(passport: PassportData) {
    const answer = await resolveInn({ passport });
    if (answer.needsManualInn) setStep("notFound");
    else if (!answer.ownershipVerified) setFailure("generic");
    else if (answer.isSelfEmployed === false) becomeSelfEmployed();
    // Whoever is self-employed has it in their record by now, and this form is gone.
    else if (answer.isSelfEmployed === null) setResolvedInn(answer.resolvedInn);
  }

  return {
    user,
    consent,
    step,
    goTo: setStep,
    fields,
    change: (part: Partial<PassportFields>) => setFields((before) => ({ ...before, ...part })),
    inn,
    changeInn: (text: string) => setInn(digitsOf(text, 12)),
    failure,
    forgetFailure: () => setFailure(null),
    resolvedInn,
    isChecking: busy,

    checkPassport: () =>
      run(async () => {
        const passport = user && passportOf(user, fields);
        if (!passport) return;
        setFailure(null);
        setResolvedInn(null);
        consent.give();
        Keyboard.dismiss();
        await (onInnResolved ? proveOwnership(passport, onInnResolved) : findStatus(passport))
          .catch(fail("resolve-inn"))
          // The library would remember the passport.
          .finally(reset);
      }),

    checkInn: () =>
      run(async () => {
        setFailure(null);
        consent.give();
        await innStatus
          .mutateAsync({ inn })
          .then(({ isSelfEmployed }) => !isSelfEmployed && becomeSelfEmployed())
          .catch(fail("inn-status"));
      }),
  };
}

export type TaxCheck = ReturnType<typeof useTaxCheck>;
