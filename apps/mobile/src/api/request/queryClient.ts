import {
  focusManager,
  MutationCache,
  notifyManager,
  onlineManager,
  type Query,
  QueryClient,
} from "@tanstack/react-query";
import { ApiError, NetworkError, SenderGoneError } from "#/base/errors";
import { appState } from "#/platform/system/appState";
import { network } from "#/platform/system/network";
import { FRESH_MS } from "../freshness";

export { randomUuid as pseudoUuidV4 } from "#/platform/system/uuid";

/**
 * An opened notification shows its own screen within this time. Only that screen is then refreshed,
 * not the one that was there before.
 */
const NOTIFICATION_MS = 150;

// Polling rests in the background. What is on screen is refreshed when the user or the network is back.
focusManager.setEventListener((setFocused) => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const comeBack = () => {
    outdateFuture();
    setFocused(true);
  };
  const stop = appState.onChange((active) => {
    clearTimeout(timer);
    if (active) timer = setTimeout(comeBack, NOTIFICATION_MS);
    else setFocused(false);
  });
  return () => {
    clearTimeout(timer);
    stop();
  };
});
onlineManager.setEventListener(network.onChange);

// Tell screens at once that an action runs, so that a quick second tap finds the button busy.
notifyManager.setScheduler(queueMicrotask);

/** The one cache of what the server knows. */
export const queryClient = new QueryClient({
  mutationCache: new MutationCache({
    // The person who began this has signed out: the promise never settles, so no screen and no
    // dialog hears of it.
    onError: (error) => (error instanceof SenderGoneError ? new Promise(() => {}) : undefined),
  }),
  defaultOptions: {
    queries: {
      // The library's own idea of "offline" would hold requests back; the client's errors and the
      // connectivity store decide here.
      networkMode: "always",
      refetchOnReconnect: true,
      staleTime: FRESH_MS.usual,
      retry: (failures, error) => failures < 2 && mayPass(error),
    },
    mutations: { networkMode: "always" },
  },
});

/**
 * Reads again what is on screen and got no answer. `refetchOnReconnect` hears only of the phone's own
 * network, which may stay while the backend is out of reach.
 */
export function readUnansweredAgain(): void {
  const predicate = ({ state }: Query) => state.error instanceof NetworkError;
  void queryClient.refetchQueries({ type: "active", predicate }, { cancelRefetch: false });
}

/** Worth a second try: no answer, or a server in trouble. A refusal stays one. */
function mayPass(error: unknown): boolean {
  if (error instanceof NetworkError) return true;
  return error instanceof ApiError && error.status >= 500 && error.code !== "SCHEMA_MISMATCH";
}

/**
 * If the phone's clock was set back, earlier data has a time in the future and would count as fresh
 * until then.
 */
function outdateFuture(): void {
  const predicate = ({ state }: Query) => state.dataUpdatedAt > Date.now();
  void queryClient.invalidateQueries({ predicate, refetchType: "none" });
}
