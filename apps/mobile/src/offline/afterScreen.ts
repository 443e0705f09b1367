import type { QueryClient } from "@tanstack/react-query";

const LOOK_AGAIN_MS = 100;
const LONGEST_WAIT_MS = 5_000;

/**
 * Resolves once the screen has loaded its data, or after five seconds. Wait for it before loading
 * what no screen shows yet.
 */
export async function afterScreen(cache: QueryClient): Promise<void> {
  const end = Date.now() + LONGEST_WAIT_MS;
  do {
    await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
  } while (cache.isFetching({ type: "active" }) > 0 && Date.now() < end);
}
