import {
  ApiError,
  ForeignAnswerError,
  NetworkError,
  UploadRefusedError,
  UploadUnansweredError,
} from "../../base/errors";
import { MediaUnavailableError } from "../../session/offlineMedia";
import {
  LONGEST_PAUSE_MS,
  mediaCopiesOf,
  type OutboxEnvelope,
  type OutboxItem,
} from "../../session/outboxItem";

/** How sending an item may end. */
export type Outcome =
  | "sent"
  | "noAnswer"
  | "foreignAnswer"
  | "signedOut"
  | "failedWithNewToken"
  | "outdatedApplication"
  | "unwanted"
  | "selfieFirst"
  | "photosRefused"
  | "uploadFailed"
  | "uploadTooLarge"
  | "uploadMissing"
  | "tooMany"
  | "serverFailed"
  | "failed"
  | "conflict"
  | "refused"
  | "fileMissing"
  | "notUnderstood";

type Notes = Pick<OutboxEnvelope, "lastError" | "conflictReason" | "nextRetryAt">;
type Trouble = Pick<ApiError, "status" | "code" | "message" | "retryAfter">;

type Decision = {
  /** "removed" with its photos and recordings. */
  item: "removed" | "queued" | "failed" | "conflicted";
  isRetry?: true;
  /** What is cached of the task is out of date. */
  refreshTask?: true;
  /** The next items would fare no better. */
  endPass?: true;
  uploadAgain?: true;
  notes?: (trouble: Trouble, retries: number) => Notes;
};

/** "queued" and "failed" items go out with a later pass, "conflicted" ones wait for the user. */
export const DECISIONS: Record<Outcome, Decision> = {
  sent: { item: "removed", refreshTask: true },
  unwanted: { item: "removed" },

  noAnswer: { item: "queued", endPass: true },
  // A proxy may refuse this one item for ever: the next pass begins with another.
  foreignAnswer: {
    item: "queued",
    isRetry: true,
    endPass: true,
    notes: (_, retries) => ({ nextRetryAt: afterPause(retries) }),
  },
  signedOut: { item: "queued", endPass: true },
  outdatedApplication: { item: "queued", endPass: true },
  failedWithNewToken: { item: "queued", isRetry: true, endPass: true },
  selfieFirst: {
    item: "queued",
    isRetry: true,
    refreshTask: true,
    notes: ({ code }) => ({ lastError: code }),
  },

  photosRefused: {
    item: "failed",
    isRetry: true,
    uploadAgain: true,
    notes: () => ({ lastError: PHOTOS_REFUSED }),
  },
  // It concerns this item's file alone, so the others go on.
  uploadFailed: {
    item: "failed",
    isRetry: true,
    notes: ({ message }, retries) => ({ lastError: message, nextRetryAt: afterPause(retries) }),
  },
  uploadTooLarge: {
    item: "conflicted",
    notes: ({ message }) => ({ conflictReason: "PAYLOAD_TOO_LARGE", lastError: message }),
  },
  // Whoever tries again uploads anew: the key that the server doesn't know would never do.
  uploadMissing: {
    item: "conflicted",
    uploadAgain: true,
    notes: ({ code, message }) => ({ conflictReason: code, lastError: message }),
  },
  tooMany: {
    item: "failed",
    isRetry: true,
    endPass: true,
    notes: ({ code, retryAfter = 60 }) => ({
      lastError: code,
      nextRetryAt: Date.now() + Math.min(Math.max(retryAfter, 1) * 1000, LONGEST_PAUSE_MS),
    }),
  },
  serverFailed: {
    item: "failed",
    isRetry: true,
    notes: ({ status, code }) => ({ lastError: `${status} ${code}` }),
  },
  failed: { item: "failed", isRetry: true, notes: ({ message }) => ({ lastError: message }) },

  conflict: {
    item: "conflicted",
    refreshTask: true,
    notes: ({ code }) => ({ conflictReason: code }),
  },
  refused: {
    item: "conflicted",
    refreshTask: true,
    notes: ({ code, message }) => ({ conflictReason: code, lastError: message }),
  },
  fileMissing: {
    item: "conflicted",
    notes: () => ({
      conflictReason: "MEDIA_UNAVAILABLE",
      lastError: "локальный файл медиа недоступен",
    }),
  },
  notUnderstood: { item: "conflicted", notes: () => ({ conflictReason: "UNKNOWN_KIND" }) },
};

const FIRST_PAUSE_MS = 4_000;

/** Each pause is twice as long as the one before. */
const afterPause = (retries: number): number =>
  Date.now() + Math.min(FIRST_PAUSE_MS * 2 ** retries, LONGEST_UPLOAD_PAUSE_MS);

const LONGEST_UPLOAD_PAUSE_MS = 10 * 60_000;

const PHOTOS_REFUSED = "PHOTO_REUPLOAD_REQUIRED";

export function outcomeOf(error: unknown, item: OutboxItem): Outcome {
  if (item.kind === "unknown") return "notUnderstood";
  if (error instanceof MediaUnavailableError) return "fileMissing";
  if (error instanceof UploadRefusedError) {
    return error.status === 413 ? "uploadTooLarge" : "uploadFailed";
  }
  if (error instanceof UploadUnansweredError) return "uploadFailed";
  if (error instanceof ForeignAnswerError) return "foreignAnswer";
  if (error instanceof NetworkError) return "noAnswer";
  if (!(error instanceof ApiError)) return "failed";
  const { status, code } = error;
  if (status === 401) return "signedOut";
  if (status === 403 && code === "PHOTO_KEY_NOT_AUTHORIZED" && canUploadAgain(item)) {
    return "photosRefused";
  }
  if (code === "MEDIA_UPLOAD_MISSING") return "uploadMissing";
  if (code === "SELFIE_CHECK_PENDING" && status === 409) return "selfieFirst";
  if (status === 410) return "unwanted";
  if (status === 426) return "outdatedApplication";
  if (status === 429) return "tooMany";
  if (status >= 500) return "serverFailed";
  // Nobody is asked about what they never sent: the last piece often follows a task given up.
  if (item.kind === "gps.trail") return "unwanted";
  return status === 409 ? "conflict" : "refused";
}

/** Once: photos that are refused again, fresh from the upload, are a matter for the user. */
const canUploadAgain = (item: OutboxItem) =>
  item.lastError !== PHOTOS_REFUSED && mediaCopiesOf(item).length > 0;

export const notesOn = (error: unknown, decision: Decision, retries: number): Notes => {
  const message = error instanceof Error ? error.message : String(error);
  const trouble = error instanceof ApiError ? error : { status: 0, code: "", message };
  return decision.notes?.(trouble, retries) ?? {};
};
