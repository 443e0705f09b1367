import {
  getInitialNotification,
  getMessaging,
  getToken,
  onMessage,
  onNotificationOpenedApp,
  onTokenRefresh,
  requestPermission,
} from "@react-native-firebase/messaging";
import type { Fcm } from "./fcm.types";

export const fcm: Fcm = {
  async requestPermission() {
    await requestPermission(getMessaging());
  },
  getToken: async () => getToken(getMessaging()),
  onTokenRefresh: (listener) => onTokenRefresh(getMessaging(), listener),
  onMessage: (listener) => onMessage(getMessaging(), ({ data }) => listener(data)),
  onOpened: (listener) => onNotificationOpenedApp(getMessaging(), ({ data }) => listener(data)),
  getInitialNotification: async () => (await getInitialNotification(getMessaging()))?.data ?? null,
};
