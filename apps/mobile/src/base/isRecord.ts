/** For values from outside: says only that fields may be looked up, nothing about what they hold. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);
