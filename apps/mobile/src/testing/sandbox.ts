import { vi } from "vitest";
import { controlOf } from "../../../sandbox/src/control";
import { startSandbox } from "../../../sandbox/src/server";

export { ANNA, IGOR, OLEG, SVETLANA } from "../../../sandbox/src/seed/people";
/** Where the sample people live. */
export const HOME = { lat: 56.8587, lng: 35.9176 };

/**
 * Starts a marketplace of its own for a test file. Import the application's modules after it, but
 * `#/testing/hooks` before it: the requests go to the server that started last.
 */
export async function startTestSandbox() {
  const { url, close } = await startSandbox({ quiet: true });
  vi.stubEnv("EXPO_PUBLIC_API_BASE_URL", `${url}/api/v1`);
  const control = controlOf(url);
  const signIn = async (phone: string) => {
    const { useAuthStore } = await import("#/session/session");
    const { accessToken, refreshToken, me } = await control.signIn({ phone });
    await useAuthStore.getState().login({ tokens: { accessToken, refreshToken }, user: me });
  };
  return { control, signIn, close };
}
