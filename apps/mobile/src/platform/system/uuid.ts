import { randomUUID } from "expo-crypto";

/** A version-4 UUID from the system's strong random source. */
export const randomUuid = (): string => randomUUID();
