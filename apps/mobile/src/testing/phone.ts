import type { MeResponse } from "@quorvel/contract/me";
import { vi } from "vitest";
import type { ReceivedRequest } from "../../../sandbox/src/control";
import { startTestSandbox } from "./sandbox";

/** A marketplace, and a phone on which the application can be killed and started again. */
export async function startWithPhone() {
  const { control, close } = await startTestSandbox();

  // Files outlive the process here, as on a phone. The key-value storage does so without help.
  const disk = await import("#/platform/storage/files");
  vi.doMock("#/platform/storage/files", () => disk);

  async function launch() {
    vi.resetModules();
    const { useAuthStore, ensureTokensLoaded } = await import("#/session/session");
    const { useOutbox, forgetOutboxOf } = await import("#/session/outbox");
    const { persistOfflineMedia } = await import("#/session/offlineMedia");
    const { runSyncOnce } = await import("#/offline/sync");
    const { queryClient } = await import("#/api/request/queryClient");
    await ensureTokensLoaded();
    return {
      queryClient,
      runSyncOnce,
      forgetOutboxOf,
      outbox: () => useOutbox.getState(),
      session: () => useAuthStore.getState(),
      async signIn(phone: string): Promise<MeResponse> {
        const { accessToken, refreshToken, me } = await control.signIn({ phone });
        await useAuthStore.getState().login({ tokens: { accessToken, refreshToken }, user: me });
        return me;
      },
      /** A photo of the application's own, as the camera screens keep it. */
      photo: (content = "a photo") => persistOfflineMedia(`data:image/jpeg,${content}`),
    };
  }

  return { control, launch, disk: disk.files, close };
}
export type Phone = Awaited<ReturnType<Awaited<ReturnType<typeof startWithPhone>>["launch"]>>;

/** Everything that changed something, apart from sign-ins and uploads, in order of arrival. */
export const actionsOf = (items: ReceivedRequest[]): string[] =>
  items
    .filter(({ method, path }) => method !== "GET" && !/presign|objects|auth|push-token/.test(path))
    .map(({ path }) => path.replace(/^\/tasks\/[0-9a-f-]{36}\//, ""));
