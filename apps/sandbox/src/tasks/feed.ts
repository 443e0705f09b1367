import {
  TASKS_FEED_MAX_RADIUS_M,
  type TasksFeedItem,
  type TasksFeedQuery,
  type TasksFeedResponse,
} from "@quorvel/contract";
import { page } from "../http/page";
import { Refusal } from "../http/refusal";
import { netOf } from "../money";
import type { Person } from "../people/person";
import type { World } from "../world";
import { metresBetween, type Point } from "./distance";
import { startOf } from "./search";
import type { Task } from "./task";
import { roughly } from "./views";

const USUAL_RADIUS_M = 5000;

const pair = (lat: number | undefined, lng: number | undefined): Point | null =>
  lat === undefined || lng === undefined ? null : { lat, lng };

/** Whether this person could take the task. */
export const isOpenTo = ({ record, customer, leavers }: Task, person: Person) =>
  record.status === "published" &&
  record.paymentStatus === "authorized" &&
  customer !== person &&
  !leavers.has(person);

const feedItem = ({ record, route }: Task, distanceM: number): TasksFeedItem => ({
  ...record,
  cargoTitles: route.flatMap(({ title }) => title ?? []),
  performerNetKop: netOf(record.pricePerformerKop),
  priceGrossKop: record.pricePerformerKop,
  distanceM: Math.round(distanceM),
  city: "Тверь",
  locationApprox: roughly(record.location),
  scheduledAt: startOf(record),
  isUrgent: record.wasCancelledByPerformer,
  requiresCompletionPhoto: record.completionPhotosRequiredMin > 0,
  hasMeetingPoint: Boolean(record.meetingPoint),
});

/** The open tasks around a performer, the nearest first. */
export function feedOf(world: World, person: Person, query: TasksFeedQuery): TasksFeedResponse {
  const { homeLocation, searchRadiusM } = person.me;
  const device = pair(query.originLat, query.originLng);
  const home = homeLocation ? { lat: homeLocation.latitude, lng: homeLocation.longitude } : null;
  const searched = pair(query.lat, query.lng);
  const centre = searched ?? home ?? device;
  if (!centre) {
    throw new Refusal(422, "NO_HOME_LOCATION", "Укажите домашний адрес или включите геолокацию");
  }
  const appliedRadiusM = Math.min(
    query.radiusM ?? searchRadiusM ?? USUAL_RADIUS_M,
    TASKS_FEED_MAX_RADIUS_M,
  );
  const open = [...world.tasks.values()]
    .filter((task) => isOpenTo(task, person))
    .filter(({ record }) => !query.category || record.category === query.category)
    .map((task) => ({ task, fromCentre: metresBetween(task.record.location, centre) }))
    .sort((a, b) => a.fromCentre - b.fromCentre);
  const near = open.filter(({ fromCentre }) => fromCentre <= appliedRadiusM);
  const [nearestBeyond] = open.slice(near.length);
  const { items, nextCursor } = page(near, query, ({ task }) => task.record.id);
  return {
    items: items.map(({ task }) =>
      feedItem(task, metresBetween(task.record.location, device ?? centre)),
    ),
    nextCursor,
    appliedRadiusM,
    distanceOrigin: device ? "device" : searched ? "search_point" : "home",
    beyondRadius: nearestBeyond
      ? {
          count: open.length - near.length,
          nearestDistanceM: Math.round(nearestBeyond.fromCentre),
        }
      : null,
  };
}
