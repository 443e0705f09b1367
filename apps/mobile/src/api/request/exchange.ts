import { markRequestAnswered, markRequestLost, probeBackendNow } from "#/base/connectivity";
import { ENV } from "#/base/env";
import { ApiError, ForeignAnswerError, NetworkError } from "#/base/errors";
import { noteServerTime } from "#/base/serverClock";
import { withTimeLimit } from "#/base/timeLimit";
import { randomUuid } from "#/platform/system/uuid";
import { notifyAppOutdated } from "./buses";

export type Exchange = {
  method: "GET" | "POST" | "PATCH" | "DELETE";
  /** Sent as JSON; absent means no body. */
  body?: unknown;
  signal?: AbortSignal;
  /** Replaces the random key that every changing request gets. */
  idempotencyKey?: string;
  timeoutMs?: number;
  /** Keeps the answer out of the system's HTTP cache. */
  noStore?: boolean;
  headers?: Record<string, string>;
  /** Sends in the name of this session, not of the one that is signed in. */
  accessToken?: string;
};

const DEFAULT_TIMEOUT_MS = 30_000;

let bearerToken: string | null = null;
let signOuts = 0;

export const getBearerToken = (): string | null => bearerToken;

export function setBearerToken(token: string | null): void {
  if (token === null) signOuts += 1;
  bearerToken = token;
}

/** Whose request it is: the number changes with every sign-out. */
export const signInNumber = (): number => signOuts;

/**
 * Sends one request and gives the answer's data. Throws an ApiError for a refusal, a NetworkError
 * without an answer. Text that isn't JSON counts as no answer, whatever its status: it comes from a
 * network's own sign-in page or from a proxy. An empty answer may be the backend's, and counts.
 */
export async function doFetch(path: string, exchange: Exchange): Promise<unknown> {
  const { status, text, date } = await send(path, exchange);
  const data = text === "" ? null : parseJson(text);
  if (data === undefined) {
    // Maybe a proxy refuses only this request, and the backend can be reached: the probe tells.
    probeBackendNow();
    throw new ForeignAnswerError();
  }
  markRequestAnswered();
  noteServerTime(date);
  if (status === 204) return undefined;
  if (status >= 200 && status < 300) return data;
  throw refusal(status, data);
}

async function send(path: string, exchange: Exchange) {
  const { method, body, timeoutMs = DEFAULT_TIMEOUT_MS, noStore } = exchange;
  const request: RequestInit = {
    method,
    headers: headersOf(exchange),
    credentials: "omit",
    ...(noStore && { cache: "no-store" }),
    ...(body !== undefined && { body: JSON.stringify(body) }),
  };
  const fetchText = async (signal: AbortSignal) => {
    const answer = await fetch(`${ENV.apiBaseUrl}${path}`, { ...request, signal });
    const { status } = answer;
    const date = answer.headers.get("Date");
    return { status, date, text: status === 204 ? "" : await answer.text() };
  };

  const began = Date.now();
  try {
    return await withTimeLimit(timeoutMs, fetchText, exchange.signal);
  } catch (error) {
    markRequestLost(began);
    if (error instanceof NetworkError) throw error;
    throw new NetworkError(error instanceof Error ? error.message : undefined);
  }
}

/** The headers go out in this order; a later value takes the place of an earlier one. */
function headersOf(exchange: Exchange): [string, string][] {
  const { method, body, idempotencyKey, noStore, headers, accessToken = bearerToken } = exchange;
  const lines = new Map<string, [string, string]>();
  const put = (name: string, value: string) => lines.set(name.toLowerCase(), [name, value]);

  put("Accept", "application/json");
  // On phones only the header keeps the answer out of the cache.
  if (noStore) put("Cache-Control", "no-cache, no-store");
  for (const [name, value] of Object.entries(headers ?? {})) put(name, value);
  put("X-App-Version", ENV.appVersion);
  if (accessToken) put("Authorization", `Bearer ${accessToken}`);
  const key = idempotencyKey ?? (method === "GET" ? undefined : randomUuid());
  if (key) put("X-Idempotency-Key", key);
  if (body !== undefined) put("Content-Type", "application/json");
  return [...lines.values()];
}

function refusal(status: number, data: unknown): ApiError {
  const body: Record<string, unknown> =
    typeof data === "object" && data !== null ? { ...data } : {};
  const message = typeof body.message === "string" ? body.message : undefined;
  if (status === 426) notifyAppOutdated(message ?? "Установите свежую версию приложения");
  return new ApiError(
    status,
    typeof body.code === "string" ? body.code : "UNKNOWN",
    message ?? `Ошибка запроса (${status})`,
    body.details,
    typeof body.retryAfter === "number" ? body.retryAfter : undefined,
  );
}

/** Undefined for a text that is not JSON. */
function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
