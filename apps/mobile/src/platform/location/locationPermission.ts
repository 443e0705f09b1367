/*
 * Reads and requests iOS's location permission, reducing the library's answers to plain words. A
 * request first looks at the current status and asks only while that is "unknown".
 */
import { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from "expo-location";
import type { LocationPermission } from "./locationPermission.types";

/** "unknown" until the user has answered. */
async function getIOSLocationPermissionStatus(): Promise<string> {
  // A failed query counts as "unknown", so `isGranted` gives false, while a request still goes on
  // to ask.
  const answer = await getForegroundPermissionsAsync().catch(() => null);
  return !answer || answer.status === "undetermined" ? "unknown" : answer.status;
}

async function requestIOSLocationPermission(): Promise<string> {
  const status = await getIOSLocationPermissionStatus();
  if (status !== "unknown") return status;
  const answer = await requestForegroundPermissionsAsync().catch(() => null);
  return answer?.granted ? "granted" : "denied";
}

export const locationPermission: LocationPermission = {
  isGranted: async () => (await getIOSLocationPermissionStatus()) === "granted",
  request: requestIOSLocationPermission,
  requestForMap: async () => true,
};
