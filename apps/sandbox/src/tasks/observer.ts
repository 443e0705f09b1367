import type {
  ObserverFeedQuery,
  ObserverFeedResponse,
  ObserverFeedTask,
  ObserverTaskDisplayStatus,
  ObserverZone,
  ObserverZoneStatsResponse,
} from "@quorvel/contract";
import { notFound } from "../http/refusal";
import type { World } from "../world";
import { metresBetween, type Point } from "./distance";
import { startOf } from "./search";
import type { Task, TaskRecord } from "./task";

/* Tasks and statistics for observers, without exact places and names. */

const CITY = { code: "TVER", name: "Тверь", scopeType: "city" } as const;
const REGION = { code: "TVER_REGION", name: "Тверская область", scopeType: "region" } as const;
export const zones: ObserverZone[] = [CITY, REGION];

const CENTRE = { lat: 56.8587, lng: 35.9176 };
const CITY_RADIUS_M = 9000;
const PRECISION_M = 300;
const DAY_MS = 24 * 60 * 60_000;

/** "Today" means the last 24 hours, so that the sample tasks look the same at any time. */
const isWithin = (days: number, moment: string | null) =>
  moment !== null && Date.parse(moment) > Date.now() - days * DAY_MS;

/** A cargo task is listed at each of its loading points. */
function placesOf({ record, route }: Task): Point[] {
  const loadings = route.filter(({ operation }) => operation === "pickup");
  return loadings.length > 0 ? loadings.map(({ location }) => location) : [record.location];
}

function tasksOf(world: World, zoneCode: string): Task[] {
  if (!zones.some(({ code }) => code === zoneCode)) throw notFound("Такой зоны нет");
  return [...world.tasks.values()].filter(
    (task) =>
      zoneCode === REGION.code ||
      placesOf(task).some((place) => metresBetween(place, CENTRE) < CITY_RADIUS_M),
  );
}

function displayStatusOf(record: TaskRecord): ObserverTaskDisplayStatus | null {
  switch (record.status) {
    case "published":
      return record.paymentStatus === "authorized" ? "available" : null;
    case "accepted":
    case "in_progress":
      return "in_progress";
    case "pending_review":
    case "confirming":
    case "completed":
    case "paid_out":
      return isWithin(1, record.completedAt) ? "completed" : null;
    default:
      return null;
  }
}

/** An inexact position. Each task is always moved in the same direction, so its pin stays put. */
function roughlyAt({ lat, lng }: Point, title: string): Point {
  const side = [...title].reduce((sum, letter) => sum + letter.charCodeAt(0), 0);
  const degrees = (PRECISION_M * 0.7) / 111_000;
  return { lat: lat + degrees * Math.cos(side), lng: lng + 1.8 * degrees * Math.sin(side) };
}

const entriesOf = (task: Task): ObserverFeedTask[] => {
  const { record } = task;
  const displayStatus = displayStatusOf(record);
  if (!displayStatus) return [];
  return placesOf(task).map((place) => ({
    taskId: record.id,
    categoryCode: record.category,
    subcategoryCode: record.subcategoryId,
    title: record.title,
    priceTotalKop: record.pricePerformerKop,
    scheduledAt: startOf(record),
    displayStatus,
    approximateCoord: roughlyAt(place, record.title),
  }));
};

/** Open tasks come first. */
const order: ObserverTaskDisplayStatus[] = ["available", "in_progress", "completed"];

export function observerFeed(
  world: World,
  { zoneCode, bbox, category }: ObserverFeedQuery,
): ObserverFeedResponse {
  const [west = 0, south = 0, east = 0, north = 0] = bbox.split(",").map(Number);
  const tasks = tasksOf(world, zoneCode)
    .flatMap(entriesOf)
    .sort((a, b) => order.indexOf(a.displayStatus) - order.indexOf(b.displayStatus))
    .filter(({ categoryCode }) => !category || categoryCode === category)
    .filter(({ approximateCoord: { lat, lng } }) => {
      return west <= lng && lng <= east && south <= lat && lat <= north;
    });
  return { tasks, precisionM: PRECISION_M, zoneCode };
}

/** An average of fewer tasks could reveal what one person has earned. */
const LEAST_TO_AVERAGE = 5;

export function zoneStats(world: World, zoneCode: string): ObserverZoneStatsResponse {
  const records = tasksOf(world, zoneCode).map(({ record }) => record);
  const published = (days: number) =>
    records.filter(({ publishedAt }) => isWithin(days, publishedAt));
  const completed = (days: number) =>
    records.filter(({ completedAt }) => isWithin(days, completedAt)).length;
  const week = published(7);
  const total = week.reduce((sum, { pricePerformerKop }) => sum + pricePerformerKop, 0);
  return {
    zoneCode,
    publishedToday: published(1).length,
    completedToday: completed(1),
    publishedThisWeek: week.length,
    completedThisWeek: completed(7),
    averagePricePerTaskKop: week.length < LEAST_TO_AVERAGE ? null : Math.round(total / week.length),
    activePerformersCount: [...world.people.all()].filter(({ me }) => me.performerActive).length,
    cachedAt: new Date().toISOString(),
  };
}
