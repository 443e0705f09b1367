import { PermissionsAndroid } from "react-native";
import { system } from "../system/system";

/** Android demands this permission since version 13. The application goes on without it, too. */
export async function requestNotificationPermission(): Promise<void> {
  if (system.androidApiLevel < 33) return;
  try {
    if (await PermissionsAndroid.check("android.permission.POST_NOTIFICATIONS")) return;
    // When two permissions are asked for at once, Android drops the second, and Expo's modules then
    // wait for ever. Their own requests queue up, so this one joins the queue through the sound
    // library, the only one that asks for this permission.
    const { requestNotificationPermissionsAsync } = await import("expo-audio");
    await requestNotificationPermissionsAsync();
  } catch {
    // Without an answer there are no notifications, as after a refusal.
  }
}
