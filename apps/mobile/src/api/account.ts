import {
  type AuthResponse,
  AuthResponseSchema,
  CompleteOnboardingResponseSchema,
  DeleteAccountRequestSchema,
  DeleteAccountResponseSchema,
  SendCodeRequestSchema,
  UpdateMeRequestSchema,
  UpdateUserSettingsRequestSchema,
  type UpdateUserSettingsResponse,
  UpdateUserSettingsResponseSchema,
  VerifyCodeRequestSchema,
} from "@quorvel/contract/account";
import { type MeResponse, MeResponseSchema } from "@quorvel/contract/me";
import { SenderGoneError } from "#/base/errors";
import { closeDeletion, openDeletion } from "#/session/accountDeletion";
import { leaveDeletedAccount, useAuthStore } from "#/session/session";
import { apiDelete, apiPost, KEEP_SESSION, parseResponse, setBearerToken } from "./request/client";
import { signInNumber } from "./request/exchange";
import { checked, getAs, patchAs, postAs } from "./request/requests";
import { askTwice, isAnswered, orWhatHolds } from "./request/unanswered";
import { useAction } from "./request/useAction";
import { useSendOnce } from "./request/useSendOnce";

/*
 * The signed-in user's record lives in the session store, not in the query cache: these actions
 * write what they learn there, and the navigator follows it.
 */

// Signing in and out

/*
 * Codes are rationed, and a code may work only once. A request without an answer is therefore
 * repeated under the same idempotency key.
 */

/** After this time a repeated request means another code, so it gets a new idempotency key. */
const NEXT_CODE_MS = 60_000;

export function useSendCode() {
  const sendOnce = useSendOnce(NEXT_CODE_MS);
  return useAction(
    checked(() => SendCodeRequestSchema)((body) =>
      sendOnce(body, async (idempotencyKey) => {
        await apiPost("/auth/send-code", body, { ...KEEP_SESSION, idempotencyKey });
      }),
    ),
  );
}

export function useVerifyCode() {
  const sendOnce = useSendOnce();
  return useAction(
    checked(() => VerifyCodeRequestSchema)(async (body) =>
      signIn(
        await sendOnce(body, (idempotencyKey) =>
          postAs(AuthResponseSchema, "/auth/verify-code", body, {
            ...KEEP_SESSION,
            idempotencyKey,
          }),
        ),
      ),
    ),
  );
}

async function signIn({ user, accessToken, refreshToken }: AuthResponse): Promise<void> {
  const { login, refreshMe } = useAuthStore.getState();
  const tokens = { accessToken, refreshToken };
  setBearerToken(accessToken);
  // Without the profile, a returning user would first see the onboarding.
  const profile = await askTwice(() => getAs(MeResponseSchema, "/users/me")).catch(() => null);
  try {
    await login(
      profile
        ? { tokens, user: profile }
        : { tokens, user: provisional(user), profileFromCache: true },
    );
  } catch (error) {
    // The device keeps no session, so the next request must not carry its token.
    setBearerToken(null);
    throw error;
  }
  // The session reads the profile later anyway, but the user would see the onboarding until then.
  if (!profile) void refreshMe();
}

/** Stands in for the user's record until the server's own can be read. */
const provisional = ({ accessState, ...user }: AuthResponse["user"]): MeResponse => ({
  ...user,
  ...(accessState && { accessState }),
  birthDate: null,
  defaultMode: null,
  avatarUrl: null,
  ratingAvg: null,
  ratingCount: null,
  isBlocked: null,
  riskZone: "green",
  completionRate: null,
  searchRadiusM: 5000,
  locationSharingConsent: false,
  geoIntegrityConsent: false,
  onboardingCompletedAt: null,
  identityVerifiedAt: null,
  npdStatus: null,
  npdCheckedAt: null,
  firstKSelfiesPassed: 0,
  performerCategories: null,
  homeLocation: null,
  createdAt: null,
  updatedAt: null,
});

export const useLogout = () => useAction(() => useAuthStore.getState().logout());

/** Also signs the user out. The screen doesn't wait for that. */
export const useDeleteAccount = () =>
  useAction(
    checked(() => DeleteAccountRequestSchema)(async (body) => {
      const { user, refresh, refreshMe } = useAuthStore.getState();
      // An expired token would be refused. It must be renewed before `openDeletion`: after that, a
      // 401 means that the account is gone.
      const sender = signInNumber();
      await refresh();
      // Somebody else has signed in meanwhile: the deletion must not go out with their token.
      if (signInNumber() !== sender) throw new SenderGoneError();
      openDeletion();
      try {
        const answer = await apiDelete("/users/me/account", { ...KEEP_SESSION, body });
        const deletion = parseResponse(answer, DeleteAccountResponseSchema);
        if (user) void leaveDeletedAccount(user.id);
        return deletion;
      } catch (error) {
        if (isAnswered(error)) {
          closeDeletion();
        } else {
          // Without an answer the account may or may not exist. Reading the user's record tells,
          // now or once there is a network.
          openDeletion();
          void refreshMe();
        }
        throw error;
      }
    }),
  );

// Changing the user's record

export const useUpdateMe = () =>
  useAction(
    checked(() => UpdateMeRequestSchema)(async (body) => {
      const user = await patchAs(MeResponseSchema, "/users/me", body).catch((failure) =>
        recordIf(failure, has(body)),
      );
      useAuthStore.getState().setUser(user);
      return user;
    }),
  );

export const useUpdateSettings = () =>
  useAction(
    checked(() => UpdateUserSettingsRequestSchema)(async (body) => {
      try {
        const answer = await patchAs(UpdateUserSettingsResponseSchema, "/users/me/settings", body);
        changeHeldUser((user) => ({ ...user, ...changedBy(body, answer) }));
      } catch (failure) {
        await recordIf(failure, has(body));
      }
    }),
  );

/** After a change that got no answer: reads the user's record again to see whether it was made. */
const recordIf = (failure: unknown, isChanged: (user: MeResponse) => boolean) =>
  orWhatHolds(failure, async () => {
    await useAuthStore.getState().refreshMe();
    const { user } = useAuthStore.getState();
    return user && isChanged(user) ? user : undefined;
  });

const has = (values: object) => (user: MeResponse) => {
  const record = new Map(Object.entries(user));
  return Object.entries(values).every(
    ([name, value]) => JSON.stringify(record.get(name)) === JSON.stringify(value),
  );
};

/**
 * The fields that a request has changed. The answer's other fields may be outdated: the user may
 * have chosen another mode meanwhile, for example.
 */
function changedBy(
  request: object,
  { customerActive, performerActive, ...settings }: UpdateUserSettingsResponse,
): Partial<MeResponse> {
  const asked = Object.entries(settings).filter(
    ([name, value]) => Object.hasOwn(request, name) && value !== null,
  );
  // Choosing a mode for the first time activates its role. A role is never deactivated.
  const opened = {
    ...(customerActive && { customerActive }),
    ...(performerActive && { performerActive }),
  };
  return { ...Object.fromEntries(asked), ...opened };
}

export const useCompleteOnboarding = () =>
  useAction(async () => {
    const { onboardingCompletedAt } = await postAs(
      CompleteOnboardingResponseSchema,
      "/users/me/onboarding/complete",
    ).catch((failure) => recordIf(failure, (user) => user.onboardingCompletedAt !== null));
    changeHeldUser((user) => ({ ...user, onboardingCompletedAt }));
  });

/** Changes the user's record on this device to what the server now holds. */
export function changeHeldUser(change: (user: MeResponse) => MeResponse): void {
  const { user, setUser } = useAuthStore.getState();
  if (user) setUser(change(user));
}
