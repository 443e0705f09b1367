import type { QueryClient } from "@tanstack/react-query";

const LOOK_AGAIN_MS = 100;
const LONGEST_WAIT_MS = 5_000;

/**
 * For what nobody looks at yet: resolves once the screen has what it asked for. On a line where that
 * never ends it is over after a while.
 */
export async function afterScreen(cache: QueryClient): Promise<void> {
  const end = Date.now() + LONGEST_WAIT_MS;
  do {
    await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
  } while (cache.isFetching({ type: "active" }) > 0 && Date.now() < end);
}
