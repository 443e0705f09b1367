import type { ResolvedRouteSchedule } from "@quorvel/contract/route-schedule";
import { business_customer } from "#/i18n/ru/business_customer";
import { errors } from "#/i18n/ru/errors";
import { type CargoDetailsDraft, cargoDetailsFromDraft } from "./cargo";
import type { CustCreateDraft } from "./draft";
import { computeCreateGates, type Gate } from "./gates";
import type { CustomerParty } from "./party";
import { type Price, readPrice } from "./price";
import { readRoute } from "./route/routeMessages";
import { readDay } from "./schedule";
import type { TaskKind } from "./taskKind";

/** What the form knows besides the draft. */
export type FormSetting = {
  kind: TaskKind;
  party: CustomerParty;
  /** Whether the business profile is loaded, which decides for whom the customer may order. */
  partyKnown: boolean;
  isOffline?: boolean;
};

/** The draft, read as the task that it would become. */
export type TaskForm = FormSetting & {
  draft: CustCreateDraft;
  /** "YYYY-MM-DD", or empty. */
  date: string;
  price: Price;
  cargo: CargoDetailsDraft;
  routeSchedule: ResolvedRouteSchedule | null;
  /** Empty when the task can be published. */
  gates: Gate[];
};

export function readForm(draft: CustCreateDraft, setting: FormSetting, now: Date): TaskForm {
  const { kind, party } = setting;
  const date = readDay(draft.scheduledDate);
  const price = readPrice(draft, kind);
  const cargo = cargoDetailsFromDraft(draft, party);
  const route = kind.routeMode ? readRoute({ draft, cargo, date, now }) : undefined;
  const routeGates = route?.gates ?? [];
  const gates = [
    ...partyGates(setting),
    ...computeCreateGates({ draft, kind, price, date, now, routeGates }),
  ];
  return { ...setting, draft, date, price, cargo, routeSchedule: route?.schedule ?? null, gates };
}

function partyGates({ party, partyKnown, isOffline }: FormSetting): Gate[] {
  if (!partyKnown) {
    // Offline, "no network" says more: most customers have no business profile to wait for.
    const message = isOffline ? errors.NETWORK : business_customer.profile_gate;
    return [{ anchor: "category", message }];
  }
  if (!party.kind) {
    return [{ anchor: "category", message: business_customer.task_gate, place: "party" }];
  }
  return [];
}
