import { CargoPointDetailsSchema } from "@quorvel/contract/cargo-point";
import { isLoading, isUnloading } from "@quorvel/contract/route-operation";
import type { GeoPoint } from "#/ui/geo/distance";
import { isTime } from "../schedule";
import { pointCargo } from "./routeInput";
import { operationAt, type RoutePointDraft, resolvedRoutePoint } from "./routePoints";

const fits = (text: string | null | undefined, max: number): boolean => {
  const length = text?.trim().length ?? 0;
  return length > 0 && length <= max;
};

/** How many of a point's required fields are filled in. */
export function routePointCompletion(
  point: RoutePointDraft,
  index: number,
  points: readonly RoutePointDraft[],
  taskPoint: GeoPoint | null,
): { filled: number; total: number } {
  const operation = operationAt(point, index);
  const cargo = pointCargo(point, points);
  const { shape } = CargoPointDetailsSchema;
  const answers = [
    resolvedRoutePoint(point, index, taskPoint) !== null,
    fits(point.instructions, 1000),
  ];

  if (isLoading(operation)) {
    answers.push(
      fits(point.title, 60),
      cargo.places !== null && shape.places.safeParse(cargo.places).success,
      cargo.estimatedWeightKg !== null &&
        shape.estimatedWeightKg.safeParse(cargo.estimatedWeightKg).success,
      Boolean(cargo.lengthM) && shape.lengthM.safeParse(cargo.lengthM).success,
      cargo.loader !== null,
    );
    if (cargo.loader === "third_party") answers.push(fits(cargo.loaderName, 160));
  }

  if (isUnloading(operation)) {
    answers.push(Boolean(cargo.unloader), cargo.pickupSeqs.length > 0);
    if (cargo.unloader === "third_party") answers.push(fits(cargo.unloaderName, 160));
  }

  if (index === points.length - 1) {
    const { windowFrom, windowTo } = point;
    answers.push(isTime(windowFrom) && isTime(windowTo) && windowFrom < windowTo);
  }
  return { filled: answers.filter(Boolean).length, total: answers.length };
}
