import { PermissionsAndroid } from "react-native";
import { system } from "../system/system";

/** Android asks since version 13; whatever comes of it, the application goes on. */
export async function requestNotificationPermission(): Promise<void> {
  if (system.androidApiLevel < 33) return;
  try {
    if (await PermissionsAndroid.check("android.permission.POST_NOTIFICATIONS")) return;
    // Android drops the second of two questions at once, and Expo's modules then wait for ever with
    // theirs. So this one stands in their queue, to which the sound library has the only door.
    const { requestNotificationPermissionsAsync } = await import("expo-audio");
    await requestNotificationPermissionsAsync();
  } catch {
    // Without an answer there are no notices, as after a refusal.
  }
}
