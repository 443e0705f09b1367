import type { HoldKey } from "./holdKey.types";

export const holdKey: HoldKey = () => ({});
