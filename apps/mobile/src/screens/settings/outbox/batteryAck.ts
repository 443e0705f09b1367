import { kvStorage } from "#/platform/storage/kvStorage";

/* Whether the user has dealt with the card about this phone's battery. It outlives a sign-out. */

const storage = kvStorage("offline-battery-ack");
const ENTRY = "ack";

export const isBatteryAckLocal = (): boolean => storage.getItem(ENTRY) === "true";
export const setBatteryAckLocal = (): void => void storage.setItem(ENTRY, "true");
