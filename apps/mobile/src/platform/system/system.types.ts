export type System = {
  os: "android" | "ios";
  /** 0 where there is no Android. */
  androidApiLevel: number;
  /** May throw. */
  vibrate(milliseconds: number): void;
  /** A message of the system itself, over everything. Only Android has such; may throw. */
  longToast(text: string): void;
};
