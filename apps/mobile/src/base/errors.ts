import type { ErrorCode } from "@quorvel/contract/error-codes";

/** The server answered, and refused. */
export class ApiError extends Error {
  override readonly name = "ApiError";
  /** One that can be asked for. A newer server may send others, which equal none of them. */
  readonly code: ErrorCode | "SCHEMA_MISMATCH";

  constructor(
    readonly status: number,
    code: string,
    message: string,
    readonly details?: unknown,
    /** Seconds to wait before the next try. */
    readonly retryAfter?: number,
  ) {
    super(message);
    this.code = code as ApiError["code"];
  }
}

/** No answer at all: no connection, a time-out, an abort. */
export class NetworkError extends Error {
  override readonly name = "NetworkError";

  constructor(message?: string) {
    super(message || "Сеть недоступна");
  }
}

/** The action waits in the outbox; screens report it as saved, not as failed. */
export class OfflineQueuedError extends Error {
  override readonly name = "OfflineQueuedError";

  constructor(readonly itemId: string) {
    super("queued-offline");
  }
}

/**
 * Somebody else's page stands where the marketplace's answer should: a network that wants a sign-in,
 * or a proxy's refusal. The marketplace has said nothing.
 */
export class ForeignAnswerError extends NetworkError {}

/** Whoever asked has signed out: an answer would reach the phone's next user. */
export class SenderGoneError extends NetworkError {}

/** The object store didn't answer, though the marketplace itself did a moment ago. */
export class UploadUnansweredError extends NetworkError {}

/** Nor is there room on the phone to keep what was done until an answer comes. */
export class NoRoomError extends NetworkError {}

export class UploadRefusedError extends Error {
  override readonly name = "UploadRefusedError";

  constructor(readonly status: number) {
    super(`S3 upload failed: ${status}`);
  }
}

/** Nobody would take it: it isn't sent at all. */
export class FileTooLargeError extends Error {
  override readonly name = "FileTooLargeError";

  constructor() {
    super("FILE_TOO_LARGE");
  }
}

/** The failure's machine code, for logs that may tell nothing of a person: a message might. */
export function errCode(failure: unknown): string {
  const code = (failure as { code?: unknown } | null)?.code;
  return typeof code === "string" ? code.slice(0, 40) : "unknown";
}
