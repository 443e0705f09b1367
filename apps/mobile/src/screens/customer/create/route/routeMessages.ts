import type { CargoRoutePoint } from "@quorvel/contract/cargo-route";
import { isLoading } from "@quorvel/contract/route-operation";
import { type ResolvedRouteSchedule, resolveRouteSchedule } from "@quorvel/contract/route-schedule";
import { rootCargoRequirements } from "@quorvel/contract/vehicle-fit";
import { type CargoDetailsDraft, cargoFormIssues, declaredValue } from "../cargo";
import type { CustCreateDraft } from "../draft";
import type { FieldPlace, Gate } from "../gates";
import { taskPoint } from "../place";
import { routeScheduleOn } from "../schedule";
import { cargoRoute, computeRouteGates, type RouteGate } from "./routeGates";

type Route = {
  draft: CustCreateDraft;
  cargo: CargoDetailsDraft;
  /** "YYYY-MM-DD", or empty. */
  date: string;
  now: Date;
};

type RouteReading = {
  /** Everything that is wrong with the route and its cargo. */
  gates: Gate[];
  /** When the carriage starts and how long it takes. Null until day and windows are set. */
  schedule: ResolvedRouteSchedule | null;
};

export function readRoute({ draft, cargo, date, now }: Route): RouteReading {
  const rootCargo = draft.subcategoryId === undefined;
  const gates = computeRouteGates(draft.routePoints, taskPoint(draft), { rootCargo }).map(worded);
  const add = (message: string, place?: FieldPlace) =>
    gates.push({ anchor: "route", message, ...(place && { place }) });

  let schedule: ResolvedRouteSchedule | null = null;
  if (date) {
    const read = attempt("Проверьте интервалы точек", () =>
      resolveRouteSchedule(routeScheduleOn(date), draft.routePoints),
    );
    schedule = read.value ?? null;
    const over = schedule !== null && schedule.deliveryWindowEnd <= now;
    const problem = over ? "Интервал доставки уже закончился" : read.problem;
    // The gates of single points say the same more exactly.
    if (problem && gates.length === 0) add(problem, `point-${draft.routePoints.length - 1}-work`);
  }

  if (Number.isNaN(declaredValue(draft.declaredCargoValue))) {
    add("Укажите стоимость груза от 1 до 100 000 000 ₽ или оставьте поле пустым", "value");
  }
  if (rootCargo) {
    const points = cargoRoute(draft.routePoints);
    const problemOf = (route: CargoRoutePoint[]) =>
      attempt("Заполните сведения о грузе", () => rootCargoRequirements(route)).problem;
    const problem = problemOf(points);
    if (problem) {
      const lacking = points.findIndex((point) => isLoading(point.operation) && problemOf([point]));
      add(problem, `point-${Math.max(0, lacking)}-cargo`);
    }
  }
  // They need no place: the parties are at the top of the route section.
  for (const message of cargoFormIssues(cargo)) add(message);
  return { gates, schedule };
}

const worded = (gate: RouteGate): Gate =>
  gate.index === null
    ? { anchor: "route", message: gate.message }
    : {
        anchor: "route",
        message: `Точка ${gate.index + 1}: ${gate.message}`,
        place: `point-${gate.mendedAt ?? gate.index}-${gate.part}`,
      };

/** The contract's rules throw errors whose texts tell the customer what to correct. */
function attempt<Value>(otherwise: string, read: () => Value): { value?: Value; problem?: string } {
  try {
    return { value: read() };
  } catch (error) {
    return { problem: (error instanceof Error && error.message) || otherwise };
  }
}
