import type { DefaultMode } from "@quorvel/contract/account";
import { onboard } from "../i18n/ru/onboard";

const texts = onboard.mode;

/** What one can do here, in the order in which it is offered. */
export const MODE_CHOICES: readonly { mode: DefaultMode; title: string; hint: string }[] = [
  { mode: "customer", title: texts.customer, hint: texts.customer_hint },
  { mode: "performer", title: texts.performer, hint: texts.performer_hint },
  { mode: "observer", title: texts.observer, hint: texts.observer_hint },
];
