import type { CargoFactRequest } from "@quorvel/contract/cargo";
import type { SendTextMessageRequest } from "@quorvel/contract/chat";
import type { GpsTrailRequest } from "@quorvel/contract/geo";
import type { TaskIncidentRequest } from "@quorvel/contract/incidents";
import type { ReviewTaskRequest } from "@quorvel/contract/reviews";
import type { PhotoMimeType, VoiceMimeType } from "@quorvel/contract/shared";
import type {
  CompleteTaskRequestLoose,
  ConfirmTaskRequest,
  StartTaskRequest,
} from "@quorvel/contract/task-progress";

/** Photos on the device, to be uploaded before the request that names them. */
type WithPhotos = { pendingPhotoUris: string[] };

type CargoFact = CargoFactRequest & WithPhotos & { seq: number };
type Incident = Pick<TaskIncidentRequest, "id" | "reason" | "location"> & WithPhotos;
type ChatMedia = { uri: string; clientMessageId: string };

/** What each kind of action carries. */
export type OutboxPayloads = {
  "gps.trail": GpsTrailRequest;
  "task.arrive": StartTaskRequest;
  "task.route.arrive": {
    seq: number;
    location: { lat: number; lng: number };
    photos: string[];
    /** The task is still to be started. */
    startTask?: boolean;
    accuracyMeters?: number;
    speedKmh?: number;
  } & Partial<WithPhotos>;
  "task.cargo": CargoFact;
  "task.cargo.photos": CargoFact;
  "task.incident": Incident;
  "task.incident.photos": Incident & { photos?: string[] };
  "task.complete": CompleteTaskRequestLoose & Partial<WithPhotos>;
  "task.confirm": ConfirmTaskRequest;
  "task.selfie": { uri: string };
  "task.review": ReviewTaskRequest;
  "chat.text": SendTextMessageRequest;
  "chat.voice": ChatMedia & { mimeType: VoiceMimeType; durationSeconds: number };
  "chat.photo": ChatMedia & { mimeType: PhotoMimeType; width: number; height: number };
  /** Left by another version of the application and kept as it was, for the user to see. */
  unknown: { kind: string; payload: unknown };
};

export type OutboxKind = keyof OutboxPayloads;
export type OutboxItemState = "queued" | "syncing" | "failed" | "conflicted";

/** What every item has, whatever its kind. */
export type OutboxEnvelope = {
  id: string;
  taskId: string;
  /** The same for every attempt. */
  idempotencyKey: string;
  state: OutboxItemState;
  retries: number;
  createdAt: number;
  /** When the user acted. */
  clientRecordedAt: string;
  nextRetryAt?: number;
  lastError?: string;
  conflictReason?: string;
};

export type OutboxItem<K extends OutboxKind = OutboxKind> = {
  [P in K]: OutboxEnvelope & { kind: P; payload: OutboxPayloads[P] };
}[K];

/** Messages and reviews: written to the disk before they are sent, never dropped silently. */
export const isWords = (kind: OutboxKind): boolean =>
  kind === "task.review" || kind.startsWith("chat.");

/** The arrival with which a task begins. */
export const isStart = (item: OutboxItem): boolean =>
  item.kind === "task.arrive" ||
  (item.kind === "task.route.arrive" && item.payload.startTask === true);

/** The photos of a recorded damage: a report is refused while they are missing. */
export const isDamageProof = (item: OutboxItem): boolean =>
  item.kind === "task.cargo.photos" && item.payload.photosExpected === true;

/** The server takes the report only after a selfie, which nobody but the user can make. */
export const isSelfieDue = ({ state, lastError }: OutboxEnvelope): boolean =>
  state !== "conflicted" && lastError === SELFIE_DUE;

export const SELFIE_DUE = "SELFIE_CHECK_PENDING";

/** No rule lets an item wait longer: a later time was set by a clock that ran ahead. */
export const LONGEST_PAUSE_MS = 60 * 60_000;

export function isDue({ state, nextRetryAt = 0 }: OutboxEnvelope, now: number): boolean {
  const isPausing = nextRetryAt > now && nextRetryAt <= now + LONGEST_PAUSE_MS;
  return (state === "queued" || state === "failed") && !isPausing;
}

const PRIORITY: Record<OutboxKind, number> = {
  "gps.trail": 0,
  "task.arrive": 1,
  "task.route.arrive": 1,
  "task.cargo": 1,
  "task.incident": 1,
  "task.complete": 1,
  "task.confirm": 1,
  "task.selfie": 2,
  "task.review": 3,
  "chat.text": 3,
  "task.cargo.photos": 4,
  "task.incident.photos": 4,
  "chat.voice": 4,
  "chat.photo": 4,
  unknown: 5,
};

export const compareOutboxSyncOrder = (one: OutboxItem, other: OutboxItem): number =>
  PRIORITY[one.kind] - PRIORITY[other.kind] || one.createdAt - other.createdAt;

/**
 * The photos and recordings of an item, wherever in its payload they are named. They get deleted
 * with it, so only names of the application's own copies count: a message may contain any text.
 */
export const mediaCopiesOf = ({ payload }: OutboxItem): string[] =>
  mediaCopiesIn(JSON.stringify(payload));

export const mediaCopiesIn = (json: string): string[] =>
  json.match(/file:\/\/[^"]*\/offline-media\/[\w-]+\.\w+(?=")/g) ?? [];

/**
 * Words, photos and filled-in reports prove the work, so they are never dropped silently with a
 * task that was cancelled or taken away.
 */
export const isProof = (item: OutboxItem): boolean => {
  // A selfie proves nothing any more once the task is gone.
  if (item.kind === "task.selfie") return false;
  if (isWords(item.kind) || mediaCopiesOf(item).length > 0) return true;
  if (item.kind === "task.cargo") return item.payload.remarks !== null;
  if (item.kind !== "task.complete") return false;
  const { completionPhotos, completionComment } = item.payload;
  return completionPhotos.length > 0 || completionComment !== undefined;
};
