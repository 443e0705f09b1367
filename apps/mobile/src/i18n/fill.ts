/**
 * Puts values where a text names them: "{{name}}", in three texts "{name}". The text may lack some
 * of the names, so that similar texts can share one call. Braces inside a value stay as they are.
 */
export function fill(text: string, values: Record<string, string | number>): string {
  return text.replace(/\{\{(\w+)\}\}|\{(\w+)\}/g, (found, double, single) => {
    const name: string = double ?? single;
    return Object.hasOwn(values, name) ? String(values[name]) : found;
  });
}
