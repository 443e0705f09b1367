import {
  ArriveAtRoutePointRequestSchema,
  ArriveAtRoutePointResponseSchema,
  CargoFactRequestSchema,
  CargoFactViewSchema,
  RouteArrivalPhotoPresignRequestSchema,
  RouteViewSchema,
  TaskPhotoPresignRequestSchema,
  TaskPhotoPresignResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { notFound, Refusal } from "../http/refusal";
import { now } from "../people/person";
import { photoSlot } from "../photos";
import { tell } from "../tasks/progress";
import { fullRoute, previewRoute } from "../tasks/routeViews";
import { doneAt, findTask, performing, requirePhotos, requireStatus } from "../tasks/rules";
import type { Task } from "../tasks/task";
import type { World } from "../world";

function pointOf({ route }: Task, seq: string) {
  const point = route.find((each) => String(each.seq) === seq);
  if (!point) throw notFound("Такой точки в маршруте нет");
  return point;
}

export const routeRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/tasks/:id/route",
    answer: RouteViewSchema,
  }).handle(({ params, person }) => {
    const task = findTask(world, params.id);
    return task.customer === person || task.performer === person
      ? fullRoute(task)
      : previewRoute(task, person);
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/route/photos/presign",
    body: RouteArrivalPhotoPresignRequestSchema,
    answer: TaskPhotoPresignResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person);
    return photoSlot(world, `tasks/${task.record.id}/completion`, body.mimeType);
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/route/:seq/arrive",
    body: ArriveAtRoutePointRequestSchema,
    answer: ArriveAtRoutePointResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person, body);
    requireStatus(task, ["in_progress"], body);
    const point = pointOf(task, params.seq);
    requirePhotos(world, task, body.photos);
    const firstArrival = point.arrivedAt === null;
    point.arrivedAt ??= doneAt(body);
    point.arrivalPhotos = [...new Set([...point.arrivalPhotos, ...body.photos])];
    point.arrivalPhotoUrls = point.arrivalPhotos.map((key) => world.objects.url(key));
    if (firstArrival) {
      tell(world, task, task.customer, {
        eventCode: "task_cargo_milestone",
        title: `Точка ${point.seq}: машина на месте`,
        body: point.address,
      });
    }
    return {
      seq: point.seq,
      arrivedAt: point.arrivedAt,
      firstArrival,
      arrivedCount: task.route.filter(({ arrivedAt }) => arrivedAt !== null).length,
      totalPoints: task.route.length,
      consumedPhotos: body.photos,
    };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/route/cargo/:factId/photos/presign",
    body: TaskPhotoPresignRequestSchema,
    answer: TaskPhotoPresignResponseSchema,
  }).handle(({ params, person, body }) => {
    const task = performing(world, params.id, person);
    if (!task.facts.some(({ id }) => id === params.factId)) throw notFound("Отметки груза нет");
    return photoSlot(world, `tasks/${task.record.id}/completion`, body.mimeType);
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/route/:seq/cargo",
    body: CargoFactRequestSchema,
    answer: CargoFactViewSchema,
  }).handle(({ params, person, body: { photosExpected: _, ...fact } }) => {
    const task = performing(world, params.id, person, fact);
    const { seq, arrivedAt } = pointOf(task, params.seq);
    requirePhotos(world, task, fact.photos);
    const photoUrls = fact.photos.map((key) => world.objects.url(key));
    const earlier = task.facts.find(({ id }) => id === fact.id);
    // Photos come in a later request, and are accepted even if the task's status has changed.
    if (earlier) return Object.assign(earlier, { photos: fact.photos, photoUrls });

    requireStatus(task, ["in_progress"], fact);
    if (arrivedAt === null) {
      throw new Refusal(409, "ROUTE_POINT_NOT_REACHED", "Сначала отметьте прибытие на точку");
    }
    if (task.facts.some((each) => each.seq === seq && each.kind === fact.kind)) {
      throw new Refusal(409, "CARGO_FACT_EXISTS", "Груз на этой точке уже отмечен");
    }
    const recorded = { ...fact, seq, receivedAt: now(), photoUrls };
    task.facts.push(recorded);
    tell(world, task, task.customer, {
      eventCode: "task_cargo_milestone",
      title: fact.kind === "received" ? "Груз принят" : "Груз выдан",
      body: `Точка ${seq}, мест: ${fact.places}`,
    });
    return recorded;
  }),
];
