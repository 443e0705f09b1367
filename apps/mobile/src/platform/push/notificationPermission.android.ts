import { PermissionsAndroid } from "react-native";
import { system } from "../system/system";

/** Android asks since version 13; whatever comes of it, the application goes on. */
export async function requestNotificationPermission(): Promise<void> {
  if (system.androidApiLevel < 33) return;
  await PermissionsAndroid.request("android.permission.POST_NOTIFICATIONS").catch(() => {});
}
