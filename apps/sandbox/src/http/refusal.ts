/** Any error may have `details` and `retryAfter`. Some codes have fields of their own as well. */
type More = { details?: unknown; retryAfter?: number } & Record<string, unknown>;

/** Throw it to refuse a request. It becomes an answer with an error body. */
export class Refusal extends Error {
  override name = "Refusal";
  readonly status: number;
  readonly code: string;
  readonly more: More;

  constructor(status: number, code: string, message: string, more: More = {}) {
    super(message);
    this.status = status;
    this.code = code;
    this.more = more;
  }

  get body() {
    return { code: this.code, message: this.message, ...this.more };
  }
}

export const notFound = (message = "Не найдено") => new Refusal(404, "NOT_FOUND", message);
export const forbidden = (message = "Это действие вам недоступно") =>
  new Refusal(403, "FORBIDDEN", message);
