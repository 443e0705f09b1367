/** The page of a list after the cursor, which is the key of the former page's last item. */
export function page<T>(
  items: T[],
  { cursor, limit }: { cursor?: string | undefined; limit: number },
  keyOf: (item: T) => string,
): { items: T[]; nextCursor: string | null } {
  const start = cursor === undefined ? 0 : items.findIndex((item) => keyOf(item) === cursor) + 1;
  const shown = items.slice(start, start + limit);
  const last = shown.at(-1);
  return {
    items: shown,
    nextCursor: last !== undefined && start + limit < items.length ? keyOf(last) : null,
  };
}
