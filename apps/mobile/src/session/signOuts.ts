import type { TokenPair } from "@quorvel/contract/me";
import { deletePushToken } from "#/api/pushToken";
import { apiPost, KEEP_SESSION } from "#/api/request/client";
import { renewPair } from "#/api/request/tokenPair";
import { ApiError } from "#/base/errors";
import { getOrCreateDeviceId, loadSignOuts, noteSignOut } from "./secureStorage";

/*
 * After a sign-out this phone must get no more notifications for that person: it may soon be
 * somebody else's. Without a network the server is told later, and the tokens for it stay on the
 * device.
 */

let lastRun = Promise.resolve();

/** Tells the server of every sign-out that it doesn't know of yet. Never fails. */
export function reportSignOuts(): Promise<void> {
  lastRun = lastRun.then(reportAll);
  return lastRun;
}

async function reportAll(): Promise<void> {
  for (const userId of Object.keys(await loadSignOuts())) {
    // This user may have signed in again while the others were reported: then there are no tokens.
    const { [userId]: tokens } = await loadSignOuts();
    if (!tokens) continue;
    const signOut = { userId, tokens };
    try {
      await report(signOut);
    } catch (error) {
      console.warn("[auth] push-token cleanup on logout failed:", error);
      // Without an answer the next call tries again. A refusal is final.
      if (!(error instanceof ApiError) || error.status >= 500 || error.status === 429) continue;
    }
    await noteSignOut(userId, null, signOut.tokens);
  }
}

/** A dead network must not hold the other sign-outs for long. */
const TIMEOUT_MS = 5_000;

async function report(signOut: { userId: string; tokens: TokenPair }): Promise<void> {
  const { userId, tokens: noted } = signOut;
  const deviceId = await getOrCreateDeviceId();
  try {
    await deletePushToken(deviceId, noted.accessToken);
  } catch (error) {
    if (!(error instanceof ApiError && error.status === 401)) throw error;
    // The token has often expired: many people open the application only to sign out.
    signOut.tokens = await renewPair(noted);
    // If the user has signed in again by now, this phone stays registered for them.
    const isGone = await noteSignOut(userId, signOut.tokens, noted);
    if (isGone) await deletePushToken(deviceId, signOut.tokens.accessToken);
  }
  const { refreshToken } = signOut.tokens;
  await apiPost("/auth/logout", { refreshToken }, { ...KEEP_SESSION, timeoutMs: TIMEOUT_MS });
}
