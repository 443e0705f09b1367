/** The server answered, and refused. */
export class ApiError extends Error {
  override readonly name = "ApiError";

  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
    readonly details?: unknown,
    /** Seconds to wait before the next try. */
    readonly retryAfter?: number,
  ) {
    super(message);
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
