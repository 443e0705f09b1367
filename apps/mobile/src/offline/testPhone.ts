/*
 * Builds a simulated phone for offline tests on top of a test sandbox. `startWithPhone` starts the
 * sandbox once, and each `launch` then loads the application's modules afresh, so stores and
 * queues begin with empty memory while the files stay. A test kills the application by calling
 * `launch` again and working with the new result. `actionsOf` reduces the recorded requests to the
 * changes that reached the server.
 */
import type { MeResponse } from "@quorvel/contract/account";
import type { TaskStatus } from "@quorvel/contract/shared";
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { vi } from "vitest";
import { startTestSandbox } from "../app/testSandbox";

type Request = { method: string; path: string; headers: Record<string, string>; body: unknown };

type TaskControl = {
  addTask(task: {
    customer: string;
    performer?: string;
    status?: TaskStatus;
    fields?: Partial<TaskCustomerView>;
    withRoute?: boolean;
  }): Promise<{ taskId: string }>;
  moveTask(change: { taskId: string; status: TaskStatus }): Promise<unknown>;
  requestSelfie(task: { taskId: string }): Promise<unknown>;
  sendMessage(message: { taskId: string; phone: string; body: string }): Promise<unknown>;
  task(task: { taskId: string }): Promise<{
    record: TaskCustomerView;
    route: { arrivedAt: string | null; arrivalPhotos: string[] }[];
    facts: { photos: string[] }[];
    incidents: { photoUrls: string[] }[];
    trail: unknown[];
    messages: { messageType: string; senderId: string | null; body?: string }[];
    selfie: { status: string } | null;
  }>;
  requests(which: { method?: string; path?: string }): Promise<{ items: Request[] }>;
};

export const IGOR = "+79000000002";
export const ANNA = "+79000000001";
export const HOME = { lat: 56.8587, lng: 35.9176 };

/** A marketplace, and a phone on which the application can be killed and started again. */
export async function startWithPhone() {
  const sandbox = await startTestSandbox();
  // `requests` is taken out first, because a plain intersection would keep the sandbox's own
  // signature beside the one declared here.
  const control = sandbox.control as Omit<typeof sandbox.control, "requests"> & TaskControl;

  // The disk outlives the process; the key-value storage does so by itself.
  const disk = await import("../platform/files");
  // Must follow the import above: the mock hands that one loaded module to every later launch.
  // Resetting modules clears loaded modules but not mocks, so files written before a kill are
  // still there after it.
  vi.doMock("../platform/files", () => disk);

  async function launch() {
    // The imports below have to come after this and stay dynamic; static ones would keep the state
    // of the previous launch.
    vi.resetModules();
    const { useAuthStore, ensureTokensLoaded } = await import("../app/session");
    const { useOutbox, forgetOutboxOf } = await import("./outbox");
    const { persistOfflineMedia } = await import("./offlineMedia");
    const { runSyncOnce } = await import("./sync");
    const { queryClient } = await import("../api/queryClient");
    await ensureTokensLoaded();
    return {
      queryClient,
      runSyncOnce,
      forgetOutboxOf,
      // Reads the store at each call, so a test sees the current state and not a snapshot from the
      // launch.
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

  return { control, launch, disk: disk.files, close: sandbox.close };
}
export type Phone = Awaited<ReturnType<Awaited<ReturnType<typeof startWithPhone>>["launch"]>>;

/** Everything that changed something, apart from sign-ins and uploads, in order of arrival. */
export const actionsOf = (items: Request[]): string[] =>
  items
    .filter(({ method, path }) => method !== "GET" && !/presign|objects|auth|push-token/.test(path))
    .map(({ path }) => path.replace(/^\/tasks\/[0-9a-f-]{36}\//, ""));
