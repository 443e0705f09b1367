/*
 * Turns a customer's request into a stored task, or refuses it. The request is checked against its
 * category, price, address, route, time and photos before anything is stored, and a compensation
 * credit is used up only after the task has been built. The new task has the status "published"
 * but the payment status "init", and requireOpen in accept.ts hides it from performers until the
 * payment is authorized. Prices come in as roubles and are kept in kopecks.
 */
import { randomUUID } from "node:crypto";
import {
  type ActiveCategory,
  type ActiveSubcategory,
  type CreateTaskRequest,
  cargoRouteIssues,
  type RoutePointInput,
  type RoutePointView,
  resolveRouteSchedule,
  rootCargoRequirements,
} from "@quorvel/contract";
import { orderingParty } from "../business/profile";
import { Refusal } from "../http/refusal";
import { pricesOf } from "../money";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import { creditFor } from "./credits";
import { newTask, type Task } from "./task";

/** From this `qcGeo` on, the address isn't even exact to the street. */
const TOO_VAGUE = 3;

const refuse = (code: string, message: string) => new Refusal(422, code, message);

/**
 * Gives the terms that apply: those of the subcategory if one is named, otherwise those of the
 * category. A subcategory is looked up only among the children of its own category, so a
 * mismatched pair is refused.
 */
function categoryOf(categories: ActiveCategory[], body: CreateTaskRequest) {
  const root = categories.find(({ code }) => code === body.category);
  const child = root?.children.find(({ code }) => code === body.subcategoryId);
  if (!root || (body.subcategoryId !== undefined && !child)) {
    throw refuse("CATEGORY_NOT_ACTIVE", "Эта категория сейчас недоступна");
  }
  return child ?? root;
}

/**
 * Compares in kopecks, and the limits themselves are allowed. With a floor of 50000, an offer of
 * 499 roubles becomes 49900 and is refused, while 500 passes. A limit of null means there is none.
 */
function checkPrice(terms: ActiveSubcategory | ActiveCategory, body: CreateTaskRequest) {
  // The hourly rate is what counts only if the category is priced by the hour and the request
  // names a rate. Otherwise the whole price is compared.
  const hourly = terms.pricingUnit === "hour" && body.hourlyRate !== undefined;
  const offered = (hourly ? (body.hourlyRate ?? 0) : body.pricePerformer) * 100;
  const { priceFloorKop: floor, priceCeilingKop: ceiling } = terms;
  if (floor !== null && offered < floor) {
    throw refuse("PRICE_TOO_LOW", `Цена не может быть ниже ${floor / 100} ₽`);
  }
  if (ceiling !== null && offered > ceiling) {
    throw refuse("PRICE_TOO_HIGH", `Цена не может быть выше ${ceiling / 100} ₽`);
  }
}

function requireUploads({ objects }: World, keys: string[]) {
  // An empty list passes, so photos are optional here.
  if (keys.every((key) => objects.get(key))) return;
  throw new Refusal(403, "PHOTO_KEY_NOT_AUTHORIZED", "Фото не найдены: загрузите их заново");
}

/**
 * The nulls come before the point's own fields and give way to them. The id, the number and the
 * arrival fields come after, so the request can't set them. Numbers start at 1.
 */
const pointView = (
  { objects }: World,
  { briefPhotos = [], ...point }: RoutePointInput,
  at: number,
): RoutePointView => ({
  addressDetails: null,
  title: null,
  instructions: null,
  cargoDescription: null,
  contactName: null,
  contactPhone: null,
  windowFrom: null,
  windowTo: null,
  ...point,
  id: randomUUID(),
  seq: at + 1,
  briefPhotos,
  briefPhotoUrls: briefPhotos.map((key) => objects.url(key)),
  arrivedAt: null,
  arrivalPhotos: [],
  arrivalPhotoUrls: [],
});

/** The fields of a task with a route: its points, its cargo and its schedule. */
function routeOf(world: World, body: CreateTaskRequest) {
  const { route, cargo, routeSchedule, subcategoryId } = body;
  if (!route) return { route: [], schedule: {} };
  // Only the first problem is reported, with its point counted from 1 for the reader. A task
  // without cargo has no issues to check.
  const [issue] = cargo ? cargoRouteIssues(route, subcategoryId === undefined) : [];
  if (issue) throw refuse("CARGO_INVALID", `Точка ${issue.index + 1}: ${issue.message}`);
  requireUploads(
    world,
    route.flatMap(({ briefPhotos = [] }) => briefPhotos),
  );
  const resolved = routeSchedule && resolveRouteSchedule(routeSchedule, route);
  return {
    route: route.map((point, at) => pointView(world, point, at)),
    schedule: resolved
      ? {
          routeStartsAt: resolved.routeStartsAt.toISOString(),
          deliveryWindowEnd: resolved.deliveryWindowEnd.toISOString(),
        }
      : {},
    ...(cargo && {
      cargo: {
        ...cargo,
        ...(subcategoryId === undefined && { requirements: rootCargoRequirements(route) }),
      },
    }),
  };
}

/** Creates a task that still has to be paid for. */
export function createTask(world: World, customer: Person, body: CreateTaskRequest): Task {
  const terms = categoryOf(world.categories, body);
  checkPrice(terms, body);
  const { addressComponents: place, geoResolutionSource } = body;
  // A place picked on the map is accepted however vague its address is, because the customer has
  // pointed at it.
  if (place && place.qcGeo >= TOO_VAGUE && geoResolutionSource !== "map_pin") {
    throw refuse("ADDRESS_TOO_VAGUE", "Уточните адрес");
  }
  // The schedule goes into the task's record, while the route and the cargo are kept on the task
  // itself.
  const { schedule, ...route } = routeOf(world, body);
  // With a delivery window it is the end that must lie ahead, so a window that has already begun
  // is still accepted. Otherwise the scheduled start is used, read as UTC.
  const ends = schedule.deliveryWindowEnd ?? `${body.scheduledDate}T${body.scheduledTime}:00Z`;
  // Written as a negation so that an unreadable date is refused too: it parses to NaN, and every
  // comparison with NaN is false.
  if (!(Date.parse(ends) > Date.now())) {
    throw refuse("SCHEDULE_IN_PAST", "Это время уже прошло. Выберите другое.");
  }
  requireUploads(world, body.briefPhotos);

  // This only finds and checks the credit. It isn't marked as used yet, since the task's id is
  // still unknown.
  const credit = creditFor(customer, body);
  const task = newTask({
    customer,
    status: "published",
    ...route,
    business: orderingParty(customer, body.customerPartyKind),
    declaredValue: body.declaredCargoValue ?? null,
    isPhoneShared: body.emergencyContactConsent ?? false,
    fields: {
      ...schedule,
      ...pricesOf(body.pricePerformer * 100, credit ? 0 : undefined),
      ...(body.customerPartyKind && { customerPartyKind: body.customerPartyKind }),
      category: body.category,
      subcategoryId: body.subcategoryId ?? null,
      title: body.title,
      description: body.description || null,
      addressText: body.address,
      addressDetails: body.addressDetails || null,
      location: body.location,
      meetingPoint: body.meetingPoint
        ? { ...body.meetingPoint, text: body.meetingPoint.text ?? null }
        : null,
      scheduledDate: body.scheduledDate,
      scheduledTime: body.scheduledTime,
      estimatedHours: body.estimatedHours,
      hourlyRateKop: body.hourlyRate === undefined ? null : body.hourlyRate * 100,
      briefPhotos: body.briefPhotos,
      briefPhotosUrls: body.briefPhotos.map((key) => world.objects.url(key)),
      completionPhotosRequiredMin: terms.completionPhotosRequiredMin,
      paymentStatus: "init",
      createdAt: now(),
    },
  });
  // This is the same object as in the customer's list, so marking it here makes openCredits leave
  // it out and it can't be used twice.
  if (credit) {
    Object.assign(credit, { redeemedAt: now(), redeemedForTaskId: task.record.id });
  }
  world.tasks.set(task.record.id, task);
  return task;
}
