import {
  focusManager,
  MutationCache,
  notifyManager,
  onlineManager,
  type Query,
  QueryClient,
} from "@tanstack/react-query";
import { ApiError, NetworkError, SenderGoneError } from "../../base/errors";
import { appState } from "../../platform/system/appState";
import { network } from "../../platform/system/network";

export { randomUuid as pseudoUuidV4 } from "../../platform/system/uuid";

/** Whoever comes back by a notification sees its screen by then, and that is refreshed in place of the last. */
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

// A screen shows that an action runs before a quick second tap on its button arrives.
notifyManager.setScheduler(queueMicrotask);

/** The one cache of what the server knows. */
export const queryClient = new QueryClient({
  mutationCache: new MutationCache({
    // What somebody began who has signed out ends here: no screen and no dialog hears of it.
    onError: (error) => (error instanceof SenderGoneError ? new Promise(() => {}) : undefined),
  }),
  defaultOptions: {
    queries: {
      // The library's own idea of "offline" would hold requests back; the client's errors and the
      // connectivity store decide here.
      networkMode: "always",
      refetchOnReconnect: true,
      staleTime: 5_000,
      retry: (failures, error) => failures < 2 && mayPass(error),
    },
    mutations: { networkMode: "always" },
  },
});

/** Worth a second try: no answer, or a server in trouble. A refusal stays one. */
function mayPass(error: unknown): boolean {
  if (error instanceof NetworkError) return true;
  return error instanceof ApiError && error.status >= 500 && error.code !== "SCHEMA_MISMATCH";
}

/** What was read before the phone's clock was set back would count as new until it has caught up. */
function outdateFuture(): void {
  const predicate = ({ state }: Query) => state.dataUpdatedAt > Date.now();
  void queryClient.invalidateQueries({ predicate, refetchType: "none" });
}
