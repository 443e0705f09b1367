import { kv } from "../../../platform/kv";

/* Whether the user has seen to this phone's battery settings. It outlives a sign-out. */

const INSTANCE = "offline-battery-ack";
const ENTRY = "ack";

export const isBatteryAckLocal = (): boolean => kv.get(INSTANCE, ENTRY) === "true";
export const setBatteryAckLocal = (): void => kv.set(INSTANCE, ENTRY, "true");
