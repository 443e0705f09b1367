import {
  DeletePushTokenRequestSchema,
  type RegisterPushTokenRequest,
  RegisterPushTokenRequestSchema,
  RegisterPushTokenResponseSchema,
} from "@quorvel/contract/notifications";
import type { InstallSource } from "#/platform/system/appLauncher.types";
import { apiDelete, KEEP_SESSION } from "./request/client";
import { postAs } from "./request/requests";

export type PushProvider = RegisterPushTokenRequest["provider"];

type PushRegistration = {
  deviceId: string | null;
  current: { token: string; provider: PushProvider; source: InstallSource } | null;
  /** So that the same token isn't registered twice for the same user. */
  lastRegisteredToken: string | null;
};

export const pushRegState: PushRegistration = {
  deviceId: null,
  current: null,
  lastRegisteredToken: null,
};

/** After a sign-out: the next user has to register the token again. */
export function resetPushRegistrationState(): void {
  pushRegState.lastRegisteredToken = null;
}

export async function registerPushToken(registration: RegisterPushTokenRequest): Promise<void> {
  const body = RegisterPushTokenRequestSchema.parse(registration);
  await postAs(RegisterPushTokenResponseSchema, "/users/me/push-token", body);
}

const DELETE_TIMEOUT_MS = 5_000;

/** Takes the token of the user who has just signed out, as this device has no session now. */
export async function deletePushToken(deviceId: string, accessToken: string): Promise<void> {
  await apiDelete("/users/me/push-token", {
    accessToken,
    body: DeletePushTokenRequestSchema.parse({ deviceId }),
    timeoutMs: DELETE_TIMEOUT_MS,
    ...KEEP_SESSION,
  });
}
