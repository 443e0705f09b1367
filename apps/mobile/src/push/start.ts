import type { DefaultMode } from "@quorvel/contract/me";
import { type PushProvider, pushRegState, registerPushToken } from "#/api/pushToken";
import { onBackOnline } from "#/base/connectivity";
import { ENV } from "#/base/env";
import type { PushData } from "#/platform/push/fcm.types";
import { requestNotificationPermission } from "#/platform/push/notificationPermission";
import { appLauncher } from "#/platform/system/appLauncher";
import type { InstallSource } from "#/platform/system/appLauncher.types";
import { appState } from "#/platform/system/appState";
import { system } from "#/platform/system/system";
import { getOrCreateDeviceId } from "#/session/secureStorage";
import { useAuthStore } from "#/session/session";
import { fcmBackend, isRustorePushAvailable, type PushBackend, rustoreBackend } from "./backends";
import { notificationDedup } from "./dedup";
import { dataToUrl } from "./eventLinks";

/** Follows a link once the user's mode is known. */
type OpenLink = (linkFor: (mode: DefaultMode | null) => string | null) => void;

type Screens = { openLink: OpenLink; onOpened: (data: PushData) => void };

let screens: Screens = { openLink: () => {}, onOpened: () => {} };
let chosenBackend: Promise<PushBackend> | undefined;

/**
 * Opens the screens that notifications lead to, and registers this device's push token for the
 * signed-in user. Callers needn't wait for it. Call it whenever the screens start: Android may
 * close them, and a notification then starts them again in the same process.
 */
export async function initPushProvider(current: Screens): Promise<void> {
  screens = current;
  chosenBackend ??= start();
  await consumeInitialPushDeepLink(await chosenBackend);
}

async function start(): Promise<PushBackend> {
  useAuthStore.subscribe(({ user }, { user: before }) => {
    if (user && user.id !== before?.id) void syncPushRegistration();
  });
  // Retry a failed registration, or the user gets no notifications until the next start.
  onBackOnline(() => void syncPushRegistration());
  appState.onChange((active) => active && void syncPushRegistration());
  const source = await appLauncher.getInstallSource();
  const chosen = await chooseBackend(source);
  chosen.onNotificationOpened(openNotification);
  void registerDevice(chosen, source);
  return chosen;
}

async function registerDevice(chosen: PushBackend, source: InstallSource): Promise<void> {
  pushRegState.deviceId = await getOrCreateDeviceId();
  await requestNotificationPermission();
  const { backend, token } = await getTokenFrom(chosen);
  if (backend !== chosen) backend.onNotificationOpened(openNotification);

  const takeToken = (current: string) => {
    pushRegState.current = { token: current, provider: backend.provider, source };
    void syncPushRegistration();
  };
  backend.onTokenRefresh(takeToken);
  if (token !== null) takeToken(token);
}

const providerForSource = (source: InstallSource): PushProvider =>
  source === "rustore" ? "rustore" : "fcm";

async function chooseBackend(source: InstallSource): Promise<PushBackend> {
  if (system.os === "ios") return fcmBackend;
  const provider = ENV.pushProvider || providerForSource(source);
  if (provider !== "rustore") return fcmBackend;
  if (await isRustorePushAvailable()) return rustoreBackend;
  console.warn("[push] RuStore недоступен на устройстве — откат на FCM");
  return fcmBackend;
}

async function getTokenFrom(chosen: PushBackend) {
  const token = await getTokenWithRetry(chosen);
  if (token !== null || chosen === fcmBackend) return { backend: chosen, token };
  console.warn("[push] RuStore не выдал токен — откат на FCM");
  return { backend: fcmBackend, token: await getTokenWithRetry(fcmBackend) };
}

const TOKEN_ATTEMPTS = 5;
const TOKEN_PAUSE_MS = 2_000;

async function getTokenWithRetry(backend: PushBackend): Promise<string | null> {
  for (let attempt = 1; ; attempt += 1) {
    const token = await backend.getToken();
    if (token !== null || attempt === TOKEN_ATTEMPTS) return token;
    await new Promise((resolve) => setTimeout(resolve, TOKEN_PAUSE_MS));
  }
}

/** Registers the token unless that is done or under way. After a failure, the next call retries. */
async function syncPushRegistration(): Promise<void> {
  const { deviceId, current, lastRegisteredToken } = pushRegState;
  if (!current || !deviceId || !useAuthStore.getState().user) return;
  const { token, provider } = current;
  if (token === lastRegisteredToken) return;
  // Set before the answer comes: a sign-out clears it, and a late answer must not set it again.
  pushRegState.lastRegisteredToken = token;
  try {
    await registerPushToken({ deviceId, token, platform: system.os, provider });
  } catch (error) {
    if (pushRegState.lastRegisteredToken === token) pushRegState.lastRegisteredToken = null;
    console.warn("[push] register token failed:", error);
  }
}

let lastOpened: unknown = null;

function openNotification(data: PushData): void {
  lastOpened = data.notificationId;
  // The same notification may also come over the socket, and then shows no banner.
  if (typeof data.notificationId === "string") notificationDedup.markSeen(data.notificationId);
  screens.onOpened(data);
  screens.openLink((mode) => dataToUrl(data, mode));
}

/** Opens the notification that launched the application. */
async function consumeInitialPushDeepLink(chosen: PushBackend): Promise<void> {
  const data =
    (await chosen.getInitialNotificationData()) ??
    // An earlier start may have registered the device with Firebase.
    (chosen === fcmBackend ? null : await fcmBackend.getInitialNotificationData());
  // Firebase also gives a notification here that was already opened while the screens were running.
  if (data && data.notificationId !== lastOpened) openNotification(data);
}
