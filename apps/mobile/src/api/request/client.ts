import type { Schema } from "@quorvel/contract/common";
import { ApiError, NetworkError, SenderGoneError } from "#/base/errors";
import { notifyUnauthorized } from "./buses";
import { doFetch, type Exchange, getBearerToken, signInNumber } from "./exchange";

export { onAppOutdated, onUnauthorized } from "./buses";
export { getBearerToken, setBearerToken } from "./exchange";

type RequestOptions = Omit<Exchange, "method"> & {
  /** An unauthorized answer stays between the server and the caller: nobody is signed out. */
  skipUnauthorizedRedirect?: boolean;
  /** An unauthorized answer is not followed by a token refresh and a second try. */
  skipAutoRefresh?: boolean;
  /** The answer counts also when its sender has signed out meanwhile. */
  outlivesSignIn?: boolean;
};

/** For requests whose 401 doesn't mean that the session has ended: only the caller reacts to it. */
export const KEEP_SESSION = { skipAutoRefresh: true, skipUnauthorizedRedirect: true } as const;

type BodyInOwnArgument = Omit<RequestOptions, "body">;

/*
 * The answer's data is unchecked: hand it to `parseResponse` with the contract's schema. It is
 * undefined for a 204 and null for any other empty answer.
 */
export const apiGet = (path: string, options?: BodyInOwnArgument): Promise<unknown> =>
  rawRequest(path, { ...options, method: "GET" });

export const apiPost = (
  path: string,
  body?: unknown,
  options?: BodyInOwnArgument,
): Promise<unknown> => rawRequest(path, { ...options, method: "POST", body });

export const apiPatch = (
  path: string,
  body: unknown,
  options?: BodyInOwnArgument,
): Promise<unknown> => rawRequest(path, { ...options, method: "PATCH", body });

export const apiDelete = (path: string, options?: RequestOptions): Promise<unknown> =>
  rawRequest(path, { ...options, method: "DELETE" });

export function parseResponse<T>(data: unknown, schema: Schema<T>): T {
  const result = schema.safeParse(data);
  if (result.success) return result.data;
  throw new ApiError(500, "SCHEMA_MISMATCH", "Сервер вернул неожиданный формат", {
    issues: result.error.issues,
  });
}

type TokenRefresher = () => Promise<string | null>;

let refresher: TokenRefresher | undefined;
let refreshInFlight: Promise<string | null> | undefined;

/** The refresher also sets the new bearer token. Null means that there is none to be had. */
export function setTokenRefresher(refresh: TokenRefresher): void {
  refresher = refresh;
}

/** All requests that are refused meanwhile wait for the same refresh. */
function tryRefreshOnce(refresh: TokenRefresher): Promise<string | null> {
  refreshInFlight ??= refresh().finally(() => {
    refreshInFlight = undefined;
  });
  return refreshInFlight;
}

async function rawRequest(
  path: string,
  options: RequestOptions & Pick<Exchange, "method">,
): Promise<unknown> {
  const { skipAutoRefresh, skipUnauthorizedRedirect, outlivesSignIn, ...exchange } = options;
  const refusedToken = getBearerToken();
  const sender = signInNumber();
  const announce = (error: unknown) => {
    if (!isUnauthorized(error) || skipUnauthorizedRedirect || signInNumber() !== sender) return;
    notifyUnauthorized();
  };
  const isOwn = refusedToken !== null && !skipUnauthorizedRedirect && !outlivesSignIn;
  const receive = () =>
    doFetch(path, exchange).finally(() => {
      if (isOwn && signInNumber() !== sender) throw new SenderGoneError();
    });

  try {
    return await receive();
  } catch (error) {
    if (!isUnauthorized(error)) throw error;
    // Somebody else has signed in meanwhile: their token must not repeat this request.
    if (signInNumber() !== sender) throw error;
    if (skipAutoRefresh || !refresher) {
      announce(error);
      throw error;
    }
    // Another request may have renewed the token while this one was on its way.
    const renewed = getBearerToken() !== refusedToken;
    const isRenewed = renewed || (await tryRefreshOnce(refresher)) !== null;
    if (signInNumber() !== sender) throw isOwn ? new SenderGoneError() : error;
    // If the session still exists, only the renewal got no answer. That counts as no network.
    if (!isRenewed) throw getBearerToken() === null ? error : new NetworkError();
  }

  try {
    return await receive();
  } catch (error) {
    announce(error);
    throw error;
  }
}

const isUnauthorized = (error: unknown) => error instanceof ApiError && error.status === 401;
