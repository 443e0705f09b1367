import { kvStorage } from "#/platform/storage/kvStorage";

/* Whether the user has seen to this phone's battery settings. It outlives a sign-out. */

const storage = kvStorage("offline-battery-ack");
const ENTRY = "ack";

export const isBatteryAckLocal = (): boolean => storage.getItem(ENTRY) === "true";
export const setBatteryAckLocal = (): void => void storage.setItem(ENTRY, "true");
