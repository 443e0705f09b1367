import type { ServiceAct, ServiceActSummary } from "@quorvel/contract/service-acts";
import { fill } from "#/i18n/fill";
import { service_acts as texts } from "#/i18n/ru/service_acts";
import { formatPaperDate, formatTime } from "#/i18n/schedule";
import type { State } from "#/ui/kit/StateMark";

type Marks = Pick<ServiceActSummary, "contestedAt" | "acceptedAt" | "signedAt">;

/** The status of an act, in the words for the customer or for the performer. */
export function actStatus(
  { contestedAt, acceptedAt, signedAt }: Marks,
  role: ServiceAct["role"],
): { state: State; text: string } {
  if (contestedAt) return { state: "stop", text: texts.contested };
  if (acceptedAt) return { state: "done", text: texts.accepted };
  if (!signedAt) return { state: "todo", text: texts.unsigned };
  return { state: "done", text: role === "performer" ? texts.waiting_customer : texts.signed };
}

/** Whether this user has to act: performers sign, then customers accept or contest. */
export const waitsForReader = ({ role, signedAt, acceptedAt, contestedAt }: ServiceAct): boolean =>
  role === "performer" ? !signedAt : Boolean(signedAt) && !acceptedAt && !contestedAt;

type Step = { state: State; title: string };

/** The steps of an act: its signature, and what it waits for now. */
export function actSteps(act: ServiceAct): Step[] {
  const { role, signedAt, acceptedAt, contestedAt, acceptanceDueAt } = act;
  const steps: Step[] = [];
  if (signedAt) {
    steps.push({
      state: "done",
      title: fill(texts.signed_at, { date: formatPaperDate(signedAt) }),
    });
  }
  if (role === "performer") {
    if (!signedAt) steps.push({ state: "todo", title: texts.payout_hint });
  } else if (!acceptedAt && !contestedAt) {
    steps.push({
      state: signedAt ? "todo" : "wait",
      title: acceptanceDueAt
        ? fill(texts.accept_deadline, { date: deadline(acceptanceDueAt) })
        : texts.waiting_signature,
    });
  }
  return steps;
}

const deadline = (iso: string) => `${formatPaperDate(iso)}, ${formatTime(iso)}`;
