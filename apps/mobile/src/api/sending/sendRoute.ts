/*
 * Sends what happens at the points of a route and copies the server's answer into the cached
 * route. An arrival may take three stages: starting the task, uploading photos, posting the
 * arrival. A cargo record goes out without its photos, which a second item later posts to the same
 * address under the same fact id.
 */
import { type CargoFactView, CargoFactViewSchema } from "@quorvel/contract/cargo";
import { ArriveAtRoutePointResponseSchema, type RouteView } from "@quorvel/contract/route";
import { ApiError } from "#/base/errors";
import type { OutboxItem } from "#/session/outbox";
import { taskRouteKey } from "../keys";
import type { Line } from "../request/line";
import { path } from "../request/path";
import { queryClient } from "../request/queryClient";
import { hasStarted } from "./done";
import type { Senders } from "./senders";
import { uploadedPhotos, uploadPhotos } from "./uploads";

/** What a carrier records at the points of a route. */
export const routeSenders = {
  async "task.route.arrive"(item, line) {
    const { taskId, payload, clientRecordedAt } = item;
    // The flag stays in the payload, so a retry runs this again; `startTask` accepts a task that
    // has already started.
    if (payload.startTask) await startTask(item, line);
    // The keys are saved in the item once the whole batch is up, so a retry after a failed arrival
    // post skips the uploads. The empty object replaces the default purpose "completion" in the
    // presign request.
    const photos = await uploadedPhotos(item, (uris) =>
      uploadPhotos(line, uris, path`/tasks/${taskId}/route/photos/presign`, {}),
    );
    const { seq, startTask: _, pendingPhotoUris: __, ...arrival } = payload;
    const answer = await line.post(
      path`/tasks/${taskId}/route/${seq}/arrive`,
      { ...arrival, photos, clientRecordedAt },
      "harmless",
    );
    // An answer in another form doesn't fail the arrival: only the cached route stays unchanged.
    const { data } = ArriveAtRoutePointResponseSchema.safeParse(answer);
    if (data) showArrival(taskId, seq, data.arrivedAt);
  },

  async "task.cargo"({ taskId, payload, clientRecordedAt }, line) {
    const { seq, pendingPhotoUris: _, ...fact } = payload;
    const answer = await line.post(
      path`/tasks/${taskId}/route/${seq}/cargo`,
      { ...fact, clientRecordedAt },
      "knownById",
    );
    const { data } = CargoFactViewSchema.safeParse(answer);
    if (data) showFact(taskId, data);
  },

  async "task.cargo.photos"(item, line) {
    const { taskId, payload, clientRecordedAt } = item;
    const { seq, pendingPhotoUris: _, ...fact } = payload;
    const photos = await uploadedPhotos(item, (uris) =>
      uploadPhotos(line, uris, path`/tasks/${taskId}/route/cargo/${fact.id}/photos/presign`),
    );
    const body = { ...fact, photos, clientRecordedAt };
    return line.post(path`/tasks/${taskId}/route/${seq}/cargo`, body, "knownById");
  },
} satisfies Partial<Senders>;

/** The first arrival of a route also starts its task, unless an earlier attempt has done so. */
async function startTask(item: OutboxItem<"task.route.arrive">, line: Line): Promise<void> {
  const { taskId, payload, clientRecordedAt, idempotencyKey } = item;
  const { seq: routeSeq, location, accuracyMeters, speedKmh } = payload;
  const start = { routeSeq, location, accuracyMeters, speedKmh, clientRecordedAt };
  try {
    await line.post(path`/tasks/${taskId}/start`, start, { idempotencyKey });
  } catch (error) {
    if (!(error instanceof ApiError)) throw error;
    if (error.code === "WRONG_STATUS") return;
    // WRONG_STATUS has already passed as started. Any other 409 passes only if `hasStarted`
    // confirms it, while a 500 is thrown without asking. A throw here also stops the photos and
    // the arrival.
    if (error.status !== 409 || !(await hasStarted(taskId, line))) throw error;
  }
}

const changeRoute = (taskId: string, change: (route: RouteView) => RouteView) =>
  queryClient.setQueriesData<RouteView>(
    { queryKey: taskRouteKey(taskId) },
    (route) => route && change(route),
  );

const showArrival = (taskId: string, seq: number, arrivedAt: string) =>
  changeRoute(taskId, (route) => ({
    ...route,
    points: route.points.map((point) => (point.seq === seq ? { ...point, arrivedAt } : point)),
  }));

/**
 * Replaces a fact with the same id instead of adding it twice: facts a and b with a new a become
 * b, a. A route without facts starts from an empty list.
 */
const showFact = (taskId: string, fact: CargoFactView) =>
  changeRoute(taskId, ({ facts = [], ...route }) => ({
    ...route,
    facts: [...facts.filter(({ id }) => id !== fact.id), fact],
  }));
