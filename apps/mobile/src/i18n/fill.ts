/**
 * Puts values where a text names them: "{{name}}", in three texts "{name}". Names that the text
 * lacks are ignored, so sibling texts can share one call. A value is never searched for names.
 */
export function fill(text: string, values: Record<string, string | number>): string {
  return text.replace(/\{\{(\w+)\}\}|\{(\w+)\}/g, (found, double, single) => {
    const name: string = double ?? single;
    return Object.hasOwn(values, name) ? String(values[name]) : found;
  });
}
