import { type TokenPair, TokenPairSchema } from "@quorvel/contract/me";
import { kv } from "#/platform/storage/kv";
import { kvStorage } from "#/platform/storage/kvStorage";
import { randomUuid } from "#/platform/system/uuid";
import { KEEP_SESSION } from "./client";
import { postAs } from "./requests";

const INSTANCE = "token-renewal";
const ENTRY = "last";
const kept = kvStorage(INSTANCE);

/**
 * Gives the idempotency key for renewing this token. The last key is stored, as the application may
 * end before the answer comes or the new pair is saved. The token's last characters are stored
 * behind it, to tell which token the key is for. Nobody can sign in with so few.
 */
function keyFor(refreshToken: string): string {
  const end = refreshToken.slice(-8);
  const last = kv.get(INSTANCE, ENTRY);
  if (last?.endsWith(end)) return last.slice(0, -end.length);
  const key = randomUuid();
  kept.setItem(ENTRY, key + end);
  return key;
}

/** For a sign-out: nothing of the session may stay on the device. */
export const forgetRenewalKey = (): void => void kept.removeItem(ENTRY);

type Renewal = { idempotencyKey: string; pair?: Promise<TokenPair> };

/** By refresh token: a sign-out may be reported while another person's session is renewed. */
const renewals = new Map<string, Renewal>();

/**
 * A refresh token works only once, so everybody who renews a pair shares one request. If its answer
 * gets lost, it is repeated under the same key: under a new one the server would end the session.
 */
export function renewPair({ refreshToken }: TokenPair): Promise<TokenPair> {
  const renewal: Renewal = renewals.get(refreshToken) ?? { idempotencyKey: keyFor(refreshToken) };
  renewals.set(refreshToken, renewal);
  const { idempotencyKey } = renewal;
  renewal.pair ??= postAs(
    TokenPairSchema,
    "/auth/refresh",
    { refreshToken },
    { ...KEEP_SESSION, idempotencyKey },
  ).catch((error) => {
    renewal.pair = undefined;
    throw error;
  });
  return renewal.pair;
}
