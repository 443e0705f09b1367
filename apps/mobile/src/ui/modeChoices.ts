import type { DefaultMode } from "@quorvel/contract/me";
import { onboard } from "#/i18n/ru/onboard";
import type { IconName } from "./kit/Icon";

const texts = onboard.mode;

/** The application's modes, in the order in which the user is offered them. */
export const MODE_CHOICES: readonly {
  mode: DefaultMode;
  icon: IconName;
  title: string;
  hint: string;
}[] = [
  { mode: "customer", icon: "clipboard-list", title: texts.customer, hint: texts.customer_hint },
  { mode: "performer", icon: "wrench", title: texts.performer, hint: texts.performer_hint },
  { mode: "observer", icon: "eye", title: texts.observer, hint: texts.observer_hint },
];
