import { type TokenPair, TokenPairSchema } from "@quorvel/contract/me";
import { randomUuid } from "../../platform/system/uuid";
import { KEEP_SESSION } from "./client";
import { postAs } from "./requests";

let renewal: { of: string; idempotencyKey: string; pair?: Promise<TokenPair> } | undefined;

/**
 * The server takes a refresh token once, so everybody who renews a pair gets the same new one. When
 * its answer gets lost, the same question is asked again: a new one would end the session.
 */
export function renewPair({ refreshToken }: TokenPair): Promise<TokenPair> {
  if (renewal?.of !== refreshToken) renewal = { of: refreshToken, idempotencyKey: randomUuid() };
  const current = renewal;
  const { idempotencyKey } = current;
  current.pair ??= postAs(
    TokenPairSchema,
    "/auth/refresh",
    { refreshToken },
    { ...KEEP_SESSION, idempotencyKey },
  ).catch((error) => {
    current.pair = undefined;
    throw error;
  });
  return current.pair;
}
