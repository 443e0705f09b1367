/*
 * Reads the session store anew on each call, so reconnections see the current token.
 */
import { useAuthStore } from "#/session/session";
import type { TokenSource } from "./liveSocket";

export const sessionTokens: TokenSource = {
  getToken: () => useAuthStore.getState().tokens?.accessToken ?? null,
  refreshToken: () => useAuthStore.getState().refresh(),
};
