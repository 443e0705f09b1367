import { beforeEach, expect, it, vi } from "vitest";
import type { PlayerProgress } from "#/platform/sound/player.types";

vi.stubEnv("EXPO_PUBLIC_API_BASE_URL", "https://quorvel.test/api/v1");

let tell = (_progress: PlayerProgress) => {};
/** The note that is playing, and the files that are still being looked up. */
let sounding: string | null = null;
const lookUps: (() => void)[] = [];

vi.doMock("#/platform/sound/player", () => ({
  player: {
    async start(uri: string) {
      sounding = uri;
    },
    pause: async () => {},
    resume: async () => {},
    async stop() {
      sounding = null;
    },
    onProgress(listener: typeof tell) {
      tell = listener;
    },
  },
}));
vi.doMock("#/session/mediaCache", () => ({
  getCachedMediaUri: () => new Promise((found) => lookUps.push(() => found(null))),
  ensureCachedMedia: async () => null,
}));
const { VoicePlayerStore, IDLE_SNAPSHOT } = await import("./voicePlayer");

let store: InstanceType<typeof VoicePlayerStore>;
beforeEach(() => {
  lookUps.length = 0;
  sounding = null;
  store = new VoicePlayerStore();
});

/** Ends the look-ups of files, the last one first. */
async function findFiles() {
  while (lookUps.length > 0) {
    lookUps.pop()?.();
    await vi.waitFor(() => {});
  }
}

it("stays silent when the chat is left while a note loads", async () => {
  void store.toggle("a", "a.m4a");
  void store.stop();
  await findFiles();
  expect(sounding).toBeNull();
  expect(store.getSnapshot()).toBe(IDLE_SNAPSHOT);
});

it("plays the note that was asked for last", async () => {
  void store.toggle("a", "a.m4a", 7_000);
  void store.toggle("b", "b.m4a", 9_000);
  await findFiles();
  expect(sounding).toBe("b.m4a");
  expect(store.getSnapshot()).toMatchObject({ currentMessageId: "b", state: "playing" });
});

it("counts as ended just before the length that the player tells", async () => {
  void store.toggle("a", "a.m4a");
  await findFiles();
  tell({ positionMs: 9_949, durationMs: 10_000, ended: false });
  await store.toggle("a", "a.m4a");
  expect(store.getSnapshot()).toMatchObject({ state: "paused", positionMs: 9_949 });
  await store.toggle("a", "a.m4a");
  tell({ positionMs: 9_950, durationMs: 10_000, ended: false });
  expect(store.getSnapshot()).toBe(IDLE_SNAPSHOT);
});
