/*
 * Turns a task's route into a `RouteView`, either in full or as a preview. The preview leaves
 * `points` empty and describes each stop in `previewPoints`, with a rounded location. Both forms
 * share the same summary, and add the crane flag only when the task has cargo.
 */
import {
  isLoading,
  isUnloading,
  type RoutePreviewPoint,
  type RouteView,
  routeCargoMetrics,
} from "@quorvel/contract";
import type { Person } from "../people/person";
import { eligibleVehicles } from "./accept";
import { metresBetween, type Point } from "./distance";
import type { Task } from "./task";
import { roughly } from "./views";

const summary = ({ route }: Task) => ({
  totalPoints: route.length,
  pickupCount: route.filter(({ operation }) => isLoading(operation)).length,
  dropoffCount: route.filter(({ operation }) => isUnloading(operation)).length,
  approxKm: Math.round(straightMetres(route.map(({ location }) => location)) / 1000),
});

/**
 * Adds up the straight lines between neighbours in route order. The first place has no predecessor
 * and is measured against itself, and an empty route gives 0. Legs of 7,300 m and 5,100 m make
 * 12,400 m, which the summary rounds to 12 km.
 */
const straightMetres = (places: Point[]) =>
  places.reduce((sum, place, at) => sum + metresBetween(places[at - 1] ?? place, place), 0);

const needsCrane = ({ cargo }: Task) => ({ craneRequired: cargo?.craneRequired ?? false });

export const fullRoute = (task: Task): RouteView => ({
  summary: summary(task),
  points: task.route,
  facts: task.facts,
  cargo: task.cargo,
  selectedVehicle: task.vehicle,
  ...(task.cargo && { cargoVersion: 6, ...needsCrane(task) }),
});

/** The route as a carrier sees it before taking the task, without addresses and names. */
export function previewRoute(task: Task, carrier: Person): RouteView {
  // A number without a matching point, or a point without a title, is left out, so the result can
  // be shorter than `seqs`.
  const titles = (seqs: number[]) =>
    seqs.flatMap((seq) => task.route.find((point) => point.seq === seq)?.title ?? []);
  // Copies the point's fields by name instead of spreading it, so a field added to route points
  // doesn't reach the preview until it is listed here.
  const previewPoints = task.route.map(
    (point): RoutePreviewPoint => ({
      seq: point.seq,
      operation: point.operation,
      areaLabel: "Тверь",
      locationApprox: roughly(point.location),
      cargoTitles: titles([point.seq]),
      unloadCargoTitles: titles(point.cargo?.pickupSeqs ?? []),
      ...routeCargoMetrics(point, task.route),
      cargoDescription: point.cargoDescription,
      briefPhotoUrls: point.briefPhotoUrls,
      windowFrom: point.windowFrom,
      windowTo: point.windowTo,
    }),
  );
  return {
    summary: summary(task),
    points: [],
    previewPoints,
    ...(task.cargo && {
      ...needsCrane(task),
      eligibleVehicles: eligibleVehicles(task, carrier),
    }),
  };
}
