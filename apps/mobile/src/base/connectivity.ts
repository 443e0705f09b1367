import { create } from "zustand";
import { appState } from "#/platform/system/appState";
import { ENV } from "./env";
import { withTimeLimit } from "./timeLimit";

type Connectivity = {
  /** The device has a network, as the system last said. */
  netConnected: boolean;
  /** The backend answered the last request or probe. */
  backendReachable: boolean;
  setNetConnected: (connected: boolean) => void;
  setBackendReachable: (reachable: boolean) => void;
};

export const useConnectivity = create<Connectivity>()((set) => ({
  netConnected: true,
  backendReachable: true,
  // An unchanged state is handed back as it is, so nobody is notified.
  setNetConnected: (netConnected) => {
    // The system reports every new network, which may work better than the one that lost requests.
    doubtMs = 0;
    set((state) => (state.netConnected === netConnected ? state : { netConnected }));
  },
  setBackendReachable: (backendReachable) =>
    set((state) => (state.backendReachable === backendReachable ? state : { backendReachable })),
}));

const bothThere = ({ netConnected, backendReachable }: Connectivity): boolean =>
  netConnected && backendReachable;

export const useIsOnline = (): boolean => useConnectivity(bothThere);
export const isOnline = (): boolean => bothThere(useConnectivity.getState());

/** Calls whenever both the network and the backend are there again. Gives the stop function. */
export const onBackOnline = (listener: () => void): (() => void) =>
  useConnectivity.subscribe((now, before) => {
    if (bothThere(now) && !bothThere(before)) listener();
  });

const CHECK_INTERVAL_MS = 5_000;
const PROBE_TIMEOUT_MS = 3_000;
const SILENCE_WHILE_REACHABLE_MS = 15_000;
const SILENCE_WHILE_UNREACHABLE_MS = 4_000;

/** When the backend last answered anything, be it a request or a probe. */
let lastSeen = 0;

/** Whether the backend has answered anything at all since then. */
export const wasBackendSeenSince = (time: number): boolean => lastSeen > time;

/**
 * A request that is lost after this time has hung, maybe for longer than the trouble lasted. The time
 * limit of a task's steps, ten seconds, counts as hanging.
 */
const HUNG_MS = 9_000;
const FIRST_DOUBT_MS = 10_000;
const LONGEST_DOUBT_MS = 60_000;

let lastAnswer = 0;
let lastLoss = 0;
let doubtMs = 0;
let isLineGone = false;

/** Whether the probe got no answer either in the last offline time, not only a single request. */
export const wasLineGone = (): boolean => isLineGone;

/** For a request that the backend has answered, whatever it says. */
export function markRequestAnswered(): void {
  lastAnswer = Date.now();
  lastSeen = lastAnswer;
  doubtMs = 0;
  useConnectivity.getState().setBackendReachable(true);
}

/**
 * For a request that got no answer; `began` is when it went out.
 *
 * Some lines let the small probe through and break requests. If every probe ended the offline state
 * there, all that waits for a network would start again every five seconds. So the time in which
 * only an answered request ends it grows with each loss, until one is answered.
 */
export function markRequestLost(began: number): void {
  const { backendReachable, setBackendReachable } = useConnectivity.getState();
  const now = Date.now();
  const hasHung = now - began > HUNG_MS;
  // An answer that came since it went out tells more of the line.
  if (!backendReachable || (hasHung && lastAnswer > began)) return;
  const isRelapse = !hasHung && lastLoss > lastAnswer;
  doubtMs = isRelapse ? Math.min(doubtMs * 2 || FIRST_DOUBT_MS, LONGEST_DOUBT_MS) : 0;
  lastLoss = now;
  isLineGone = false;
  setBackendReachable(false);
}

export const healthAddress = (apiBaseUrl: string): string =>
  `${apiBaseUrl.replace(/\/api\/v\d+\/?$/, "")}/health`;

export function probeBackendNow(): void {
  void probe();
}

export function maybeProbe(): void {
  const { netConnected, backendReachable } = useConnectivity.getState();
  if (!appState.isActive() || !netConnected) return;
  const silence = backendReachable ? SILENCE_WHILE_REACHABLE_MS : SILENCE_WHILE_UNREACHABLE_MS;
  // After the clock was set back, the last answer lies in the future.
  if (Math.abs(Date.now() - lastSeen) >= silence) probeBackendNow();
}

/** Asks for the backend's health when it has been silent for a while; gives the stop function. */
export function startReachabilityWatchdog(): () => void {
  maybeProbe();
  const timer = setInterval(maybeProbe, CHECK_INTERVAL_MS);
  const unsubscribe = appState.onChange((active) => {
    if (active) maybeProbe();
  });
  return () => {
    clearInterval(timer);
    unsubscribe();
  };
}

async function probe(): Promise<void> {
  const reachable = await withTimeLimit(PROBE_TIMEOUT_MS, isBackendThere).catch(() => false);
  if (reachable) {
    lastSeen = Date.now();
  } else {
    // The line is gone altogether, as in a tunnel: its return counts at once.
    doubtMs = 0;
    isLineGone = true;
  }
  const isDoubted = Math.abs(Date.now() - lastLoss) < doubtMs;
  if (!isDoubted) useConnectivity.getState().setBackendReachable(reachable);
}

async function isBackendThere(signal: AbortSignal): Promise<boolean> {
  // A cached answer would tell an offline phone that it is online. On phones only the header works.
  const headers = { "Cache-Control": "no-cache, no-store" };
  const request = { credentials: "omit", cache: "no-store", headers, signal } as const;
  const answer = await fetch(healthAddress(ENV.apiBaseUrl), request);
  return !answer.ok || saysOk(await answer.text());
}

/** A network that answers everything with a page of its own must not pass for the backend. */
function saysOk(body: string): boolean {
  try {
    return JSON.parse(body)?.status === "ok";
  } catch {
    return false;
  }
}
