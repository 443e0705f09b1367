import type { PushProvider } from "#/api/pushToken";
import { isRecord } from "#/base/isRecord";
import { fcm } from "#/platform/push/fcm";
import type { PushData } from "#/platform/push/fcm.types";
import { rustore } from "#/platform/push/rustore";
import { system } from "#/platform/system/system";

/** One of the two services that deliver push notifications. Nothing here fails. */
export type PushBackend = {
  provider: PushProvider;
  getToken(): Promise<string | null>;
  onTokenRefresh(listener: (token: string) => void): void;
  /** Notifications that the user opens while the application runs. */
  onNotificationOpened(listener: (data: PushData) => void): void;
  /** The notification that launched the application. */
  getInitialNotificationData(): Promise<PushData | null>;
};

/** Logs a failure and gives null. */
async function orNull<T>(failure: string, ask: () => Promise<T | null>): Promise<T | null> {
  try {
    return await ask();
  } catch (error) {
    console.warn(`[push] ${failure}:`, error);
    return null;
  }
}

function subscribeToFcm(subscribe: () => void): void {
  try {
    subscribe();
  } catch (error) {
    console.warn("[push] FCM subscription unavailable:", error);
  }
}

export const fcmBackend: PushBackend = {
  provider: "fcm",
  getToken: () =>
    orNull("FCM getToken failed", async () => {
      if (system.os === "ios") await fcm.requestPermission();
      return fcm.getToken();
    }),
  onTokenRefresh: (listener) => subscribeToFcm(() => fcm.onTokenRefresh(listener)),
  onNotificationOpened: (listener) =>
    subscribeToFcm(() => fcm.onOpened((data) => data && listener(data))),
  getInitialNotificationData: () =>
    orNull("FCM getInitialNotification failed", () => fcm.getInitialNotification()),
};

export async function isRustorePushAvailable(): Promise<boolean> {
  try {
    return await rustore.isAvailable();
  } catch {
    return false;
  }
}

let hasEmitter = false;

function subscribeToRustore(subscribe: () => void): void {
  try {
    if (!hasEmitter) rustore.createEmitter();
    hasEmitter = true;
    subscribe();
  } catch (error) {
    console.warn("[push] RuStore createPushEmitter failed:", error);
  }
}

const dataOf = (event: unknown): PushData =>
  isRecord(event) && isRecord(event.data) ? event.data : {};

export const rustoreBackend: PushBackend = {
  provider: "rustore",
  getToken: () =>
    orNull("RuStore getToken failed", async () => {
      if (await rustore.isAvailable()) return rustore.getToken();
      console.warn("[push] RuStore push not available on device");
      return null;
    }),
  onTokenRefresh: (listener) =>
    subscribeToRustore(() =>
      rustore.on("new token", (event) => {
        if (isRecord(event) && typeof event.token === "string") listener(event.token);
      }),
    ),
  onNotificationOpened: (listener) =>
    subscribeToRustore(() => rustore.on("opened", (event) => listener(dataOf(event)))),
  getInitialNotificationData: () =>
    orNull("RuStore getInitialNotification failed", async () => {
      const notification = await rustore.getInitialNotification();
      return notification ? dataOf(notification) : null;
    }),
};
