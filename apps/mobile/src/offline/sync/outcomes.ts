import { ApiError, NetworkError } from "../../base/errors";
import { MediaUnavailableError } from "../../session/offlineMedia";
import { mediaCopiesOf, type OutboxEnvelope, type OutboxItem } from "../../session/outboxItem";

/** How sending an item may end. */
export type Outcome =
  | "sent"
  | "noAnswer"
  | "signedOut"
  | "failedWithNewToken"
  | "outdatedApplication"
  | "taskGone"
  | "selfieFirst"
  | "photosRefused"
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
  notes?: (trouble: Trouble) => Notes;
};

/** "queued" and "failed" items go out with a later pass, "conflicted" ones wait for the user. */
export const DECISIONS: Record<Outcome, Decision> = {
  sent: { item: "removed", refreshTask: true },
  taskGone: { item: "removed" },

  noAnswer: { item: "queued", endPass: true },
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
  tooMany: {
    item: "failed",
    isRetry: true,
    endPass: true,
    notes: ({ code, retryAfter = 60 }) => ({
      lastError: code,
      nextRetryAt: Date.now() + Math.max(retryAfter, 1) * 1000,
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

const PHOTOS_REFUSED = "PHOTO_REUPLOAD_REQUIRED";

export function outcomeOf(error: unknown, item: OutboxItem): Outcome {
  if (item.kind === "unknown") return "notUnderstood";
  if (error instanceof MediaUnavailableError) return "fileMissing";
  if (error instanceof NetworkError) return "noAnswer";
  if (!(error instanceof ApiError)) return "failed";
  const { status, code } = error;
  if (status === 401) return "signedOut";
  if (status === 403 && code === "PHOTO_KEY_NOT_AUTHORIZED" && canUploadAgain(item)) {
    return "photosRefused";
  }
  if (status === 409) return code === "SELFIE_CHECK_PENDING" ? "selfieFirst" : "conflict";
  if (status === 410) return "taskGone";
  if (status === 426) return "outdatedApplication";
  if (status === 429) return "tooMany";
  return status < 500 ? "refused" : "serverFailed";
}

/** Once: photos that are refused again, fresh from the upload, are a matter for the user. */
const canUploadAgain = (item: OutboxItem) =>
  item.lastError !== PHOTOS_REFUSED && mediaCopiesOf(item).length > 0;

export const notesOn = (error: unknown, decision: Decision): Notes => {
  const message = error instanceof Error ? error.message : String(error);
  const trouble = error instanceof ApiError ? error : { status: 0, code: "", message };
  return decision.notes?.(trouble) ?? {};
};
