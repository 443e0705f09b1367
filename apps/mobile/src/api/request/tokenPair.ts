import { type TokenPair, TokenPairSchema } from "@quorvel/contract/me";
import { KEEP_SESSION } from "./client";
import { postAs } from "./requests";

let renewal: { of: string; pair: Promise<TokenPair> } | undefined;

/** The server takes a refresh token once, so everybody who renews a pair gets the same new one. */
export function renewPair({ refreshToken }: TokenPair): Promise<TokenPair> {
  if (renewal?.of === refreshToken) return renewal.pair;
  const pair = postAs(TokenPairSchema, "/auth/refresh", { refreshToken }, KEEP_SESSION);
  renewal = { of: refreshToken, pair };
  pair.catch(() => {
    if (renewal?.pair === pair) renewal = undefined;
  });
  return pair;
}
