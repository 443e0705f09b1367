/** The text for a code from the server, or undefined when `branch` has none. */
export function codeText(branch: object, code: string | null | undefined): string | undefined {
  // Only own keys count: a code such as "constructor" would else find an inherited property.
  if (code === null || code === undefined || !Object.hasOwn(branch, code)) return undefined;
  const text: unknown = branch[code as keyof typeof branch];
  return typeof text === "string" ? text : undefined;
}
