import { type MeResponse, MeResponseSchema, type TokenPair } from "@quorvel/contract/me";
import { create } from "zustand";
import { resetPushRegistrationState } from "#/api/pushToken";
import { apiGet, parseResponse, setBearerToken, setTokenRefresher } from "#/api/request/client";
import { signInNumber } from "#/api/request/exchange";
import { queryClient } from "#/api/request/queryClient";
import { forgetRenewalKey, renewPair } from "#/api/request/tokenPair";
import { ApiError } from "#/base/errors";
import { otherWindows } from "#/platform/system/otherWindows";
import { accountDeleted, closeDeletion, isDeletionOpen } from "./accountDeletion";
import { clearMediaCache } from "./mediaCache";
import { claimOutbox, forgetOutboxOf } from "./outbox";
import { clearPersonalStorage } from "./personalStorage";
import { clearPersistedQueryCache } from "./queryPersist";
import {
  clearProfile,
  clearTokens,
  loadProfile,
  loadTokens,
  noteSignOut,
  saveProfile,
  saveTokens,
} from "./secureStorage";
import { reportSignOuts } from "./signOuts";

type Session = {
  user: MeResponse | null;
  /** Null means signed out. */
  tokens: TokenPair | null;
  /** Whose tokens they are: known from the device before the server gives the record. */
  userId: string | null;
  /** The record is an old or a provisional one; the server's is still to come. */
  profileFromCache: boolean;
};

type AuthStore = Session & {
  /** True until the start has found out who is signed in. */
  isHydrating: boolean;
  /**
   * With `profileFromCache` the record is taken for a provisional one, and the server's replaces it
   * as soon as it can be read.
   */
  login: (session: {
    tokens: TokenPair;
    user: MeResponse;
    profileFromCache?: boolean;
  }) => Promise<void>;
  /** Ends the session at once; resolves when the server was told, or could not be. */
  logout: () => Promise<void>;
  setUser: (user: MeResponse) => void;
  markHydrated: () => void;
  /** Reads the user's record anew. Never fails. */
  refreshMe: () => Promise<void>;
  /** Gives the new access token, or null when there is none to be had. */
  refresh: () => Promise<string | null>;
};

/*
 * Requests for the user's record and changes made to it here are numbered in one sequence. An
 * answer counts only if its request isn't older than the last change, such as a switch of the mode:
 * it would undo the change. Whether the user has signed out meanwhile, `signInNumber` tells.
 */
let lastNumber = 0;
let profileSince = 0;

/** How many requests for the user's record are running. */
let openQuestions = 0;

export const useAuthStore = create<AuthStore>()((set, get) => ({
  user: null,
  tokens: null,
  userId: null,
  profileFromCache: false,
  isHydrating: true,

  async login({ tokens, user, profileFromCache = false }) {
    claimDevice(user.id);
    // If only the tokens were lost, the stored record may still be an earlier user's.
    void clearProfile();
    // An earlier sign-out isn't reported any more: it would end this user's notifications.
    void noteSignOut(user.id, null);
    await saveTokens({ tokens, userId: user.id });
    changeSession({ tokens, userId: user.id, user, profileFromCache });
    set({ isHydrating: false });
    if (!profileFromCache) persistProfile(user);
  },

  async logout() {
    const wasSignedIn = get().tokens !== null;
    clearPersonalStorage();
    await endSession({ tellServer: true });
    set({ isHydrating: false });
    if (wasSignedIn) await reportSignOuts();
  },

  setUser(user) {
    const held = get();
    if (!held.tokens || (held.user && held.user.id !== user.id)) return;
    profileSince = ++lastNumber;
    // A changed copy of an old record is still an old one, so `profileFromCache` stays.
    set({ user });
    persistProfile(user);
  },

  markHydrated: () => set({ isHydrating: false }),

  async refreshMe() {
    if (!get().tokens) return;
    const question = ++lastNumber;
    openQuestions += 1;
    try {
      // Name the schema only after the answer: building it would delay the first screen.
      const user = parseResponse(await apiGet("/users/me"), MeResponseSchema);
      // The record was changed here after this request went out, so its answer is outdated.
      if (question < profileSince) return get().refreshMe();
      profileSince = question;
      closeDeletion();
      holdUser(user, false);
      persistProfile(user);
    } catch {
      // The held record stays good until the next try.
    } finally {
      openQuestions -= 1;
    }
  },

  refresh: renewTokens,
}));

/** The mode that the signed-in user has chosen; null while it isn't known. */
export const useCurrentMode = (): MeResponse["defaultMode"] =>
  useAuthStore(({ user }) => user?.defaultMode ?? null);

/** Several calls at once share one request: see `renewPair`. */
async function renewTokens(): Promise<string | null> {
  const { tokens, userId } = useAuthStore.getState();
  if (!tokens) return null;
  const sender = signInNumber();
  const isGone = () => signInNumber() !== sender;
  try {
    const renewed = await renewPair(tokens);
    if (isGone()) return null;
    setBearerToken(renewed.accessToken);
    useAuthStore.setState({ tokens: renewed });
    await keepTokens({ tokens: renewed, userId });
    return isGone() ? null : renewed.accessToken;
  } catch (error) {
    if (isGone()) return null;
    if (error instanceof ApiError && error.status === 401) await loseSession();
    else console.warn("[auth] token refresh failed (transient) — сессию сохраняем");
    return null;
  }
}

let areTokensKept = true;

/**
 * The old tokens no longer work. If the phone has no room for the new ones, they are kept in
 * memory, and saved once there is.
 */
async function keepTokens(stored: Parameters<typeof saveTokens>[0]): Promise<void> {
  try {
    await saveTokens(stored);
    areTokensKept = true;
  } catch (error) {
    areTokensKept = false;
    console.warn("[auth] the new tokens were not saved:", error);
  }
}

const NOBODY: Session = { tokens: null, userId: null, user: null, profileFromCache: false };

function changeSession(session: Session): void {
  profileSince = ++lastNumber;
  // Setting null marks a sign-out, which ends all requests that were begun before.
  setBearerToken(null);
  if (session.tokens) setBearerToken(session.tokens.accessToken);
  useAuthStore.setState(session);
}

/**
 * Removes from the device whatever can be read from the server again. Unsent actions stay in the
 * outbox for their user. Typed texts stay, too, unless the user signed out themselves (`logout`).
 */
async function endSession({ tellServer }: { tellServer: boolean }): Promise<void> {
  const { tokens, userId } = useAuthStore.getState();
  changeSession(NOBODY);
  resetPushRegistrationState();
  forgetRenewalKey();
  forgetServerData();
  const noted = tokens && tellServer ? noteSignOut(userId ?? "", tokens) : undefined;
  await Promise.all([noted, clearTokens(), clearProfile()]);
}

/** The server knows the session no more. */
async function loseSession(): Promise<void> {
  const { userId } = useAuthStore.getState();
  if (isDeletionOpen() && userId !== null) return leaveDeletedAccount(userId);
  await endSession({ tellServer: false });
}

/** A request stayed unauthorized although the tokens are new. */
export async function endRefusedSession(): Promise<void> {
  await endSession({ tellServer: true });
  useAuthStore.setState({ isHydrating: false });
  await reportSignOuts();
}

let deletedUser: string | null = null;

/** Nothing of a deleted account stays on the device. Its person is told once. */
export async function leaveDeletedAccount(userId: string): Promise<void> {
  if (deletedUser === userId) return;
  deletedUser = userId;
  forgetOutboxOf(userId);
  accountDeleted.tell();
  const { userId: current, logout } = useAuthStore.getState();
  // By the time of the answer the phone's next user may be signed in.
  if (current === null || current === userId) await logout();
}

function forgetServerData(): void {
  queryClient.clear();
  clearPersistedQueryCache();
  void clearMediaCache();
}

/** Makes sure that another user's data is neither shown to this user nor sent in their name. */
function claimDevice(userId: string): void {
  if (!claimOutbox(userId)) return;
  forgetServerData();
  clearPersonalStorage();
}

function holdUser(user: MeResponse, profileFromCache: boolean): void {
  const { user: held, userId, tokens } = useAuthStore.getState();
  if (held?.id !== user.id) claimDevice(user.id);
  useAuthStore.setState({ user, userId: user.id, profileFromCache });
  const isKept = areTokensKept && userId === user.id;
  if (tokens && !isKept) void keepTokens({ tokens, userId: user.id });
}

function persistProfile(user: MeResponse): void {
  saveProfile(user).catch((error: unknown) => {
    console.warn("[auth] persist profile failed (non-fatal):", error);
  });
}

let start: Promise<void> | undefined;

/** Called before anything is drawn: the stored session decides which screen comes first. */
export function startSession(): Promise<void> {
  wireAuthClientRefresher();
  // The splash screen waits for `isHydrating`, so it has to end also after a failure.
  start ??= hydrateAuthFromStorage().catch(useAuthStore.getState().markHydrated);
  return start;
}

export async function hydrateAuthFromStorage(): Promise<void> {
  const { refreshMe, markHydrated } = useAuthStore.getState();
  if (await ensureTokensLoaded()) {
    const fresh = refreshMe();
    const stored = await loadProfile();
    // On a weak line the server's record takes long: the stored one is shown meanwhile.
    if (!stored) await fresh;
    const { tokens, user } = useAuthStore.getState();
    if (stored && tokens && !user) holdUser(stored, true);
  }
  markHydrated();
}

/** Also serves background runs, which have no screens. Tells whether somebody is signed in. */
export async function ensureTokensLoaded(): Promise<boolean> {
  const isSignedIn = () => useAuthStore.getState().tokens !== null;
  if (isSignedIn()) return true;
  const sender = signInNumber();
  const stored = await loadTokens();
  if (stored && !isSignedIn() && signInNumber() === sender) {
    setBearerToken(stored.tokens.accessToken);
    useAuthStore.setState(stored);
  }
  return isSignedIn();
}

/** Asks for the user's record if there is none or an old one, unless an answer is on its way. */
export function completeProfile(): void {
  const { user, profileFromCache, refreshMe } = useAuthStore.getState();
  if (openQuestions === 0 && (!user || profileFromCache)) void refreshMe();
}

export function wireAuthClientRefresher(): void {
  setTokenRefresher(() => useAuthStore.getState().refresh());
}

/**
 * Follows what another window of the same browser did: its sign-out, its sign-in as somebody else,
 * and a renewed token, without which this window would use up the old one.
 */
export const followOtherWindows = (): (() => void) =>
  otherWindows.onChange("secure", () => void takeOverStoredSession());

async function takeOverStoredSession(): Promise<void> {
  const stored = await loadTokens();
  const { tokens, userId } = useAuthStore.getState();
  if (stored?.tokens.accessToken === tokens?.accessToken) return;
  if (stored && stored.userId === userId) {
    setBearerToken(stored.tokens.accessToken);
    useAuthStore.setState(stored);
    return;
  }
  changeSession(NOBODY);
  queryClient.clear();
  if (!stored) return;
  useAuthStore.setState({ isHydrating: true });
  await hydrateAuthFromStorage();
}
