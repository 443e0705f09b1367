type Segment = string | number;

/**
 * Builds a request path: path`/tasks/${taskId}/route`. Identifiers come from links and server data,
 * so each inserted value is encoded and stays one segment: no text from outside can reach another
 * address. Empty and dot segments are refused, as address parsers drop them even when encoded.
 */
export function path(texts: TemplateStringsArray, ...segments: Segment[]): string {
  return String.raw({ raw: texts }, ...segments.map(encodeSegment));
}

function encodeSegment(segment: Segment): string {
  const text = String(segment);
  if (text === "" || text === "." || text === "..") {
    throw new RangeError(`Not an identifier: "${text}"`);
  }
  return encodeURIComponent(text);
}

/** The query part of a path with its "?", or nothing when every value is absent. */
export function query(
  values: Record<string, string | number | boolean | null | undefined>,
): string {
  const pairs = Object.entries(values).flatMap(([name, value]) =>
    value === null || value === undefined ? [] : [`${name}=${encodeURIComponent(value)}`],
  );
  return pairs.length > 0 ? `?${pairs.join("&")}` : "";
}
