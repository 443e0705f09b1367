import type { PressKey } from "./pressKey.types";

export const pressKey: PressKey = () => ({});
