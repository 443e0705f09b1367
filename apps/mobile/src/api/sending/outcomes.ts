import {
  ApiError,
  ForeignAnswerError,
  NetworkError,
  UploadRefusedError,
  UploadUnansweredError,
} from "#/base/errors";
import { MediaUnavailableError } from "#/session/offlineMedia";
import {
  isProof,
  LONGEST_PAUSE_MS,
  mediaCopiesOf,
  type OutboxEnvelope,
  type OutboxItem,
  SELFIE_DUE,
} from "#/session/outboxItem";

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
  | "uploadUnanswered"
  | "uploadFailed"
  | "uploadTooLarge"
  | "uploadMissing"
  | "tooMany"
  | "serverFailed"
  | "notRead"
  | "failed"
  | "conflict"
  | "lost"
  | "refused"
  | "fileMissing"
  | "notUnderstood";

/** Outcomes that may be true in spite of a failure. Only the server can tell. */
export type Hidden = Extract<Outcome, "sent" | "lost">;

type Notes = Pick<OutboxEnvelope, "lastError" | "conflictReason" | "nextRetryAt">;
type Trouble = Pick<ApiError, "status" | "message" | "retryAfter"> & { code: string };

type Decision = {
  /** "removed" with its photos and recordings. */
  item: "removed" | "queued" | "failed" | "conflicted";
  /**
   * What the user is told right after the tap: that it is "done", that it "waits" in the outbox, or
   * the "failure". With "wordsWait" the server may or may not have it: messages and reviews then
   * wait in the outbox; for a step the failure is told, and the next tap repeats it under the same
   * key.
   */
  told: "done" | "waits" | "wordsWait" | "failure";
  /**
   * What may be true in spite of the failure, in the order in which the server is asked: "live"
   * right after a tap, "later" for an item of the outbox.
   */
  mayBe?: Partial<Record<"live" | "later", readonly Hidden[]>>;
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
  sent: { item: "removed", told: "done", refreshTask: true },
  unwanted: { item: "removed", told: "failure" },

  noAnswer: { item: "queued", told: "waits", endPass: true },
  // A proxy may refuse this item for ever: it pauses, and the next pass begins with another.
  foreignAnswer: {
    item: "queued",
    told: "waits",
    isRetry: true,
    endPass: true,
    notes: (_, retries) => ({ nextRetryAt: afterPause(retries, 30_000) }),
  },
  signedOut: { item: "queued", told: "wordsWait", endPass: true },
  outdatedApplication: { item: "queued", told: "wordsWait", endPass: true },
  failedWithNewToken: { item: "queued", told: "wordsWait", isRetry: true, endPass: true },
  // Once the selfie is there, the pause ends.
  selfieFirst: {
    item: "queued",
    told: "failure",
    isRetry: true,
    refreshTask: true,
    notes: ({ code }, retries) => ({ lastError: code, nextRetryAt: afterPause(retries, 60_000) }),
  },

  photosRefused: {
    item: "failed",
    told: "failure",
    isRetry: true,
    uploadAgain: true,
    notes: () => ({ lastError: PHOTOS_REFUSED }),
  },
  // An upload concerns this item's file alone, so the others go on.
  uploadUnanswered: { item: "failed", told: "waits", isRetry: true, notes: uploadLater },
  // The store is in trouble or gave up on a slow line, or the upload's address has expired.
  uploadFailed: { item: "failed", told: "wordsWait", isRetry: true, notes: uploadLater },
  uploadTooLarge: {
    item: "conflicted",
    told: "failure",
    refreshTask: true,
    notes: ({ message }) => ({ conflictReason: "PAYLOAD_TOO_LARGE", lastError: message }),
  },
  // The server doesn't know the uploaded file, so the next try has to upload it again.
  uploadMissing: {
    item: "conflicted",
    told: "failure",
    refreshTask: true,
    uploadAgain: true,
    notes: ({ code, message }) => ({ conflictReason: code, lastError: message }),
  },
  tooMany: {
    item: "failed",
    told: "failure",
    isRetry: true,
    endPass: true,
    notes: ({ code, retryAfter = 60 }) => ({
      lastError: code,
      nextRetryAt: Date.now() + Math.min(Math.max(retryAfter, 1) * 1000, LONGEST_PAUSE_MS),
    }),
  },
  // No `later`: the outbox repeats the item anyway.
  serverFailed: {
    item: "failed",
    told: "wordsWait",
    mayBe: { live: ["sent"] },
    isRetry: true,
    notes: ({ status, code }) => ({ lastError: `${status} ${code}` }),
  },
  notRead: {
    item: "failed",
    told: "wordsWait",
    mayBe: { live: ["sent"], later: ["sent"] },
    isRetry: true,
    notes: ({ code }, retries) => ({ lastError: code, nextRetryAt: afterPause(retries, 30_000) }),
  },
  failed: {
    item: "failed",
    told: "failure",
    isRetry: true,
    notes: ({ message }) => ({ lastError: message }),
  },

  // Right after a tap the refusal is told, and nothing waits; an item of the outbox stays there.
  conflict: {
    item: "conflicted",
    told: "failure",
    mayBe: { live: ["sent"], later: ["sent", "lost"] },
    refreshTask: true,
    notes: ({ code }) => ({ conflictReason: code }),
  },
  // The task is cancelled, or somebody else's by now: nobody could do anything about it.
  lost: { item: "removed", told: "failure", refreshTask: true },
  refused: {
    item: "conflicted",
    told: "failure",
    mayBe: { later: ["lost"] },
    refreshTask: true,
    notes: ({ code, message }) => ({ conflictReason: code, lastError: message }),
  },
  // The files of a report go once it has arrived, and a quick user may have sent it twice.
  fileMissing: {
    item: "conflicted",
    told: "failure",
    mayBe: { later: ["sent"] },
    refreshTask: true,
    notes: () => ({
      conflictReason: "MEDIA_UNAVAILABLE",
      lastError: "локальный файл медиа недоступен",
    }),
  },
  notUnderstood: {
    item: "conflicted",
    told: "failure",
    notes: () => ({ conflictReason: "UNKNOWN_KIND" }),
  },
};

const FIRST_PAUSE_MS = 4_000;

/** Each pause is twice as long as the one before, up to the longest. */
const afterPause = (retries: number, longest: number): number =>
  Date.now() + Math.min(FIRST_PAUSE_MS * 2 ** retries, longest);

function uploadLater({ message }: Trouble, retries: number): Notes {
  return { lastError: message, nextRetryAt: afterPause(retries, 60_000) };
}

const PHOTOS_REFUSED = "PHOTO_REUPLOAD_REQUIRED";

export function outcomeOf(error: unknown, item: OutboxItem): Outcome {
  if (item.kind === "unknown") return "notUnderstood";
  if (error instanceof MediaUnavailableError) return "fileMissing";
  if (error instanceof UploadRefusedError) {
    return error.status === 413 ? "uploadTooLarge" : "uploadFailed";
  }
  if (error instanceof UploadUnansweredError) return "uploadUnanswered";
  if (error instanceof ForeignAnswerError) return "foreignAnswer";
  if (error instanceof NetworkError) return "noAnswer";
  if (!(error instanceof ApiError)) return "failed";
  const { status, code } = error;
  if (status === 401) return "signedOut";
  if (status === 403 && code === "PHOTO_KEY_NOT_AUTHORIZED" && canUploadAgain(item)) {
    return "photosRefused";
  }
  if (code === "MEDIA_UPLOAD_MISSING") return "uploadMissing";
  if (code === SELFIE_DUE && status === 409) return "selfieFirst";
  if (code === "SCHEMA_MISMATCH") return "notRead";
  // What somebody wrote or photographed is never dropped silently.
  if (status === 410) return isProof(item) ? "refused" : "unwanted";
  if (status === 426) return "outdatedApplication";
  if (status === 429) return "tooMany";
  if (status >= 500) return "serverFailed";
  // The phone records the trail by itself, so the user is never asked about it. Its last piece is
  // often refused because the task was given up.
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
