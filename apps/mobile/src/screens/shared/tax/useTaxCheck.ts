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

/** What the taxpayer number is for. Without either, it confirms that the user is self-employed. */
export type InnPurpose = {
  /** Called once the number is confirmed as the user's own. The check lasts until it ends. */
  onInnResolved?: () => Promise<unknown>;
  /** Replaces the performers' own request. */
  verifyCustomer?: (passport: PassportData) => Promise<{ ownershipVerified: boolean }>;
};

type Step = "passport" | "notFound" | "manual";

/** The data that the user types, and the state of the check. */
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

  /** Confirms that the number is the user's own. Then the caller goes on, and may fail, too. */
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
    // Nothing to do for the self-employed: their record says so by now, which replaces this form.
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
          // Otherwise the query library would keep the passport in memory.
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
