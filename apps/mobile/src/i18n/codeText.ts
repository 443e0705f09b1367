/** The text for a code that the server sent, or nothing when the branch doesn't know the code. */
export function codeText(branch: object, code: string | null | undefined): string | undefined {
  // "constructor" is a code that a server may send and no text that a branch has.
  if (code === null || code === undefined || !Object.hasOwn(branch, code)) return undefined;
  const text: unknown = branch[code as keyof typeof branch];
  return typeof text === "string" ? text : undefined;
}
