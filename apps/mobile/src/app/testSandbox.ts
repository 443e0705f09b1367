import type { AuthResponse, MeResponse } from "@quorvel/contract/account";
import { vi } from "vitest";

type Phone = { phone: string };

/** The control calls that tests here use. */
type Control = {
  signIn(person: Phone): Promise<AuthResponse & { me: MeResponse }>;
  changePerson(change: Phone & { me: Partial<MeResponse> }): Promise<unknown>;
  person(person: Phone): Promise<{ me: MeResponse; pushTokens: { deviceId: string }[] }>;
  expireAccessTokens(): Promise<unknown>;
  endSessions(): Promise<unknown>;
  goDown(): Promise<unknown>;
  comeBack(): Promise<unknown>;
  intercept(trouble: {
    method?: string;
    path: string;
    times?: number;
    delayMs?: number;
    drop?: "before" | "after";
    answer?: { status: number; body?: unknown };
  }): Promise<unknown>;
  clearIntercepts(): Promise<unknown>;
  sendEvent(
    event: Phone & { eventCode: string; priority?: string; context?: Record<string, unknown> },
  ): Promise<{ notificationId: string }>;
  closeSockets(sockets: { code: number; reason?: string }): Promise<{ closed: number }>;
  requests(which: { method?: string; path?: string }): Promise<{ items: { path: string }[] }>;
  forgetRequests(): Promise<unknown>;
};

/** The sandbox is a Node.js program, which the application's compiler settings don't cover. */
const SANDBOX = "../../../sandbox/src";

/** Starts a marketplace of its own for a test file. Import the application's modules after it. */
export async function startTestSandbox() {
  const { startSandbox } = await import(`${SANDBOX}/server`);
  const { controlOf } = await import(`${SANDBOX}/control`);
  const { url, close }: { url: string; close: () => Promise<void> } = await startSandbox({
    quiet: true,
  });
  const control: Control = controlOf(url);
  vi.stubEnv("EXPO_PUBLIC_API_BASE_URL", `${url}/api/v1`);
  return { control, close };
}
