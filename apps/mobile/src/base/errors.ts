import type { ErrorCode } from "@quorvel/contract/error-codes";

/** The server answered, and refused. */
export class ApiError extends Error {
  override readonly name = "ApiError";
  /** Typed by the known codes, so that comparisons are spelled right. A server may send others. */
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
 * Somebody else's page stands where the marketplace's answer should: a network that wants a
 * sign-in, or a proxy's refusal. The marketplace has said nothing.
 */
export class ForeignAnswerError extends NetworkError {}

/** The sender has signed out, so the phone's next user must not get the answer. */
export class SenderGoneError extends NetworkError {}

/** The object store didn't answer, though the marketplace itself did a moment ago. */
export class UploadUnansweredError extends NetworkError {}

/** There was no answer, and the phone has no room to keep the action for a later try. */
export class NoRoomError extends NetworkError {}

export class UploadRefusedError extends Error {
  override readonly name = "UploadRefusedError";

  constructor(readonly status: number) {
    super(`S3 upload failed: ${status}`);
  }
}

/** The server takes no file of this size, so it isn't sent. */
export class FileTooLargeError extends Error {
  override readonly name = "FileTooLargeError";

  constructor() {
    super("FILE_TOO_LARGE");
  }
}

/** For logs without personal data: a failure's message may hold some, its machine code doesn't. */
export function errCode(failure: unknown): string {
  const code = (failure as { code?: unknown } | null)?.code;
  return typeof code === "string" ? code.slice(0, 40) : "unknown";
}
