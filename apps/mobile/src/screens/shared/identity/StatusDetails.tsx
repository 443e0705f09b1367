import type { IdentityVerificationStatusResponse } from "@quorvel/contract/identity-verification";
import type { ComponentProps } from "react";
import { serverNow } from "#/base/serverClock";
import { fill } from "#/i18n/fill";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { Card } from "#/ui/kit/Card";
import { Section } from "#/ui/kit/Section";
import { StateTag } from "#/ui/kit/StateTag";
import { Steps } from "#/ui/kit/Steps";
import { expiryOf, formatDate, statusBadge } from "./statusRules";

const texts = identity.status;

type Props = { answer: IdentityVerificationStatusResponse; isCustomer: boolean };

/** When the application was sent and reviewed, and what comes next. */
export function StatusDetails({ answer, isCustomer }: Props) {
  const { verification } = answer;
  if (!verification) return null;
  const badge = statusBadge[verification.status];
  return (
    <Section title={texts.details_title} end={<StateTag {...badge} testID="ident-status-badge" />}>
      <Card>
        <Steps steps={stepsOf(answer, isCustomer)} />
      </Card>
    </Section>
  );
}

type Step = ComponentProps<typeof Steps>["steps"][number];

function stepsOf(answer: IdentityVerificationStatusResponse, isCustomer: boolean): Step[] {
  const { verification, expiresAt } = answer;
  if (!verification) return [];
  const { status, submittedAt, reviewedAt } = verification;
  const { state } = statusBadge[status];
  const steps: Step[] = [
    { state: "done", title: fill(texts.submitted_at, { when: formatDate(submittedAt) }) },
  ];
  if (reviewedAt) {
    steps.push({ state, title: fill(texts.reviewed_at, { when: formatDate(reviewedAt) }) });
  }
  if (state === "wait") steps.push({ state, title: texts.eta_hint });
  const expiry = expiryOf(answer, serverNow().getTime());
  if (expiry) {
    const { text, isNear } = expiry;
    steps.push({
      state: isNear ? "todo" : "none",
      title: isCustomer ? fill(texts.performer_expiry, { expiry: text }) : text,
      color: "brandText",
    });
  } else if (isCustomer && status === "approved" && expiresAt === null) {
    steps.push({ state: "done", title: texts.customer_no_expiry });
  }
  return steps;
}
