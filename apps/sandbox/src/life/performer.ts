/*
 * Plays the performer's side of a task in real time, from acceptance to the completion report, and
 * later signs the act. Nearly every step goes through `act` and so meets the endpoints' rules;
 * pictures and the act's signature work on the world directly. The steps are awaited in order, and
 * a refused one rejects `perform` and leaves the rest undone. The current position is shared by
 * driving and reporting, so each report gives the place last reached.
 */
import { randomUUID } from "node:crypto";
import { setTimeout as sleep } from "node:timers/promises";
import { isLoading, isUnloading } from "@quorvel/contract";
import { vehiclesOf } from "../carriers/admission";
import type { Act } from "../http/inside";
import { sendActCode, signAct } from "../papers/acts";
import type { Person } from "../people/person";
import { SMS_CODE } from "../people/smsCodes";
import { picture } from "../seed/pictures";
import type { Point } from "../tasks/distance";
import type { Task } from "../tasks/task";
import type { World } from "../world";

/** Slow enough to watch, and fast enough not to bore. */
const STEP_MS = 1500;
const STEPS = 24;
const WORK_MS = 30_000;

const nowISO = () => new Date().toISOString();

/** A way with one right-angled turn, so that it looks as if it followed streets. */
function wayBetween(from: Point, to: Point): Point[] {
  // Only the longitude changes on the way to the corner, and only the latitude after it.
  const corner = { lat: from.lat, lng: to.lng };
  const leg = (a: Point, b: Point) =>
    Array.from({ length: STEPS / 2 }, (_, at) => {
      // With 12 points to a leg, the parts run from 1/12 to 1. The start is left out, as the
      // performer is already there, and the last point is exactly the goal.
      const part = (at + 1) / (STEPS / 2);
      return { lat: a.lat + (b.lat - a.lat) * part, lng: a.lng + (b.lng - a.lng) * part };
    });
  return [...leg(from, corner), ...leg(corner, to)];
}

/** How much was loaded at these points. */
const placesFrom = ({ route }: Task, pickupSeqs: number[] = []) =>
  pickupSeqs.reduce((sum, seq) => sum + (route[seq - 1]?.cargo?.places ?? 0), 0);

/** Plays a performer who takes a task, drives there, does the work and reports it. */
export async function perform(world: World, task: Task, person: Person, act: Act) {
  const path = `/tasks/${task.record.id}`;
  const vehicle = vehiclesOf(person)[0];
  // The vehicle's fields are sent only for a cargo task and a person who has a vehicle. Otherwise
  // the spread adds nothing and the body is empty.
  await act("POST", `${path}/accept`, {
    ...(task.record.category === "CARGO" &&
      vehicle && {
        cargoSubcategoryId: vehicle.subcategoryId,
        cargoRegistrationDocumentId: vehicle.registrationDocumentId,
        cargoFitConfirmed: true,
      }),
  });
  const say = (body: string) =>
    act("POST", `${path}/messages`, { body, clientMessageId: randomUUID() });
  let position = {
    lat: task.record.location.lat + 0.012,
    lng: task.record.location.lng - 0.025,
  };
  // One drive has 24 points at 1500 ms each, so it takes at least 36 seconds.
  const driveTo = async (place: Point) => {
    for (const point of wayBetween(position, place)) {
      await sleep(STEP_MS);
      position = point;
      await act("POST", `${path}/gps-trail`, {
        points: [{ ...point, accuracyM: 8, recordedAt: nowISO() }],
      });
    }
  };
  const photograph = () => {
    const key = `tasks/${task.record.id}/completion/${randomUUID()}.png`;
    world.objects.store(key, "image/png", picture());
    return key;
  };

  await sleep(STEP_MS);
  await say("Здравствуйте! Уже еду к вам.");
  // A task may have no route. Then `first` is undefined, the performer drives to the task's own
  // location, and the loop over points is skipped.
  const [first, ...further] = task.route;
  await driveTo(first?.location ?? task.record.location);
  await act("POST", `${path}/start`, { location: position, ...(first && { routeSeq: first.seq }) });
  for (const point of first ? [first, ...further] : []) {
    // The first point was already reached before the start was reported.
    if (point !== first) await driveTo(point.location);
    const { seq, operation, cargo } = point;
    await act("POST", `${path}/route/${seq}/arrive`, {
      location: position,
      photos: [photograph()],
    });
    await sleep(WORK_MS / 3);
    // A delivery counts the places loaded at the points it names: if points 1 and 2 loaded 3 and
    // 4, it reports 7. Where the count is missing or zero, 1 is sent.
    const record = (kind: "received" | "delivered") =>
      act("POST", `${path}/route/${seq}/cargo`, {
        id: randomUUID(),
        kind,
        clientRecordedAt: nowISO(),
        location: position,
        places: (kind === "received" ? cargo?.places : placesFrom(task, cargo?.pickupSeqs)) || 1,
        condition: "no_visible_damage",
        remarks: null,
      });
    // At a point with both operations, the old cargo is handed over before the new is taken.
    if (isUnloading(operation)) await record("delivered");
    if (isLoading(operation)) await record("received");
  }
  // Without route points there were no stops to work at, so the whole 30 seconds pass here.
  if (!first) await sleep(WORK_MS);
  await act("PATCH", `${path}/complete`, {
    completionPhotos: [photograph()],
    completionComment: "Всё готово, проверьте, пожалуйста.",
  });
}

/** Signs the act that a business gets for this performer's work, with the code from the message. */
export function signOwnAct(world: World, task: Task) {
  // Signing takes at least two calls. While there is no challenge, a call only sends the code; a
  // later one signs with that challenge and the act's current hash. Once the act is signed,
  // further calls do nothing, so it can be called on every tick.
  const { act, performer } = task;
  if (!act || !performer || act.signedAt) return;
  const { challenge, contentHash } = act;
  if (!challenge) return sendActCode({ task, act }, performer);
  const body = { code: SMS_CODE, challengeId: challenge.id, contentHash, consent: true } as const;
  signAct(world, { task, act }, performer, body);
}
