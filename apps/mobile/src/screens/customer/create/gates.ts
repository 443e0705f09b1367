import { create } from "#/i18n/ru/mode/customer/create";
import type { CustCreateDraft } from "./draft";
import { isLocationVague, isTooVague, taskPoint } from "./place";
import { MIN_PRICE_RUB, type Price } from "./price";
import { findStartProblem, isTime } from "./schedule";
import type { TaskKind } from "./taskKind";

/** The part of the form to which a gate leads. */
export type Anchor = "category" | "title" | "address" | "route" | "schedule" | "hours" | "price";

/** Where in a long section the field stands: a part of a route point's card, for example. */
export type FieldPlace =
  `point-${number}-${PointPart | "photos"}` | "photos" | "value" | "details" | "party";
export type PointPart = "work" | "cargo" | "contact";

/** One reason why the task can't be published yet. */
export type Gate = { anchor: Anchor; message: string; place?: FieldPlace };

type Input = {
  draft: CustCreateDraft;
  kind: TaskKind;
  price: Price;
  /** "YYYY-MM-DD", or empty. */
  date: string;
  now: Date;
  /** What is wrong with a cargo task's route. */
  routeGates: readonly Gate[];
};

const SUBCATEGORY_GONE = "Выберите категорию заново: такой подкатегории в этом городе нет";

/** In the order of the form. */
export function computeCreateGates(input: Input): Gate[] {
  const { draft, kind, price, routeGates } = input;
  const gates: Gate[] = [];
  const add = (anchor: Anchor, message: string | undefined) => {
    if (message) gates.push({ anchor, message });
  };

  // Without the catalogue it isn't known whether the category needs a route.
  if (!kind.category) add("category", create.gate_category);
  else if (draft.subcategoryId && !kind.subcategory) add("category", SUBCATEGORY_GONE);
  if (!kind.routeMode && !draft.title.trim()) add("title", create.gate_title);
  gates.push(...addressGate(draft, kind));
  gates.push(...routeGates);
  add("schedule", dateGate(input));
  if (!kind.routeMode) {
    add("schedule", timeGate(input));
    add("hours", hoursGate(price, kind));
  }
  if (kind.hourly && !(price.rate > 0)) add("price", create.gate_rate);
  add("price", priceGate(price));
  return gates;
}

function addressGate(draft: CustCreateDraft, { routeMode }: TaskKind): Gate[] {
  const anchor = "address";
  if (!taskPoint(draft)) {
    const isTyped = draft.addressInput.trim() !== "";
    return [{ anchor, message: isTyped ? create.gate_address_select : create.gate_address_pick }];
  }
  if (!draft.pinnedPoint && draft.geoSource !== "map_pin" && isTooVague(draft)) {
    return [{ anchor, message: create.gate_address_vague }];
  }
  const unfindable = !routeMode && isLocationVague(draft) && !draft.addressDetails.trim();
  return unfindable ? [{ anchor, message: create.gate_address_details, place: "details" }] : [];
}

function dateGate(input: Input): string | undefined {
  if (!input.date) return create.gate_date;
  return startProblem(input) === "outOfRange" ? create.gate_date_range : undefined;
}

function timeGate(input: Input): string | undefined {
  if (!isTime(input.draft.scheduledTime)) return create.gate_time;
  return startProblem(input) === "past" ? create.gate_time_past : undefined;
}

const startProblem = ({ date, draft, now, kind }: Input) =>
  findStartProblem(date, draft.scheduledTime, { now, maxDaysAhead: kind.maxDaysAhead });

function hoursGate({ hours }: Price, { hourly }: TaskKind): string | undefined {
  if (!(hours >= 0.5 && hours <= 12)) return create.gate_hours;
  return hourly && !Number.isInteger(hours) ? create.gate_hours_whole : undefined;
}

function priceGate({ price, belowFloor, aboveCeiling }: Price): string | undefined {
  if (!(price >= MIN_PRICE_RUB)) return create.gate_price;
  if (belowFloor) return create.gate_price_low;
  return aboveCeiling ? create.gate_price_high : undefined;
}
