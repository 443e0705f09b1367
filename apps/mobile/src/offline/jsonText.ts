const texts = new WeakMap<object, string>();

/**
 * The JSON of a value that is replaced and never changed in place. Each value is written out once,
 * so saving a long list costs no more than its new entries.
 */
export function jsonOf(value: unknown): string {
  if (typeof value !== "object" || value === null) return JSON.stringify(value);
  const known = texts.get(value);
  if (known !== undefined) return known;
  const text = JSON.stringify(value);
  texts.set(value, text);
  return text;
}

/** Reads a value whose text is needed again as soon as the list around it is saved. */
export function parseJson(text: string): unknown {
  const value: unknown = JSON.parse(text);
  if (typeof value === "object" && value !== null) texts.set(value, text);
  return value;
}
