/*
 * Checks the voice recorder against a fake device, whose counters tell how often the microphone
 * was started and whether it still runs. The tests play the user and the system: they answer the
 * permission question, move the fake clock and report progress through `tell`.
 */
import { beforeEach, expect, it, vi } from "vitest";

let tell = (_positionMs: number) => {};
let answerPermission = (_granted: boolean) => {};
const device = { running: 0, started: 0, losesSound: false };

// `vi.doMock` isn't hoisted, so the recorder is imported dynamically, after both mocks are in
// place.
vi.doMock("#/platform/sound/recorder", () => ({
  recorder: {
    start: async () => {
      // An overlapping start fails here, which shows whether the recorder waits for the device.
      if (device.running > 0) throw new Error("Already recording");
      device.running += 1;
      device.started += 1;
    },
    stop: async () => {
      device.running -= 1;
      if (device.losesSound) throw new Error("The recording is empty");
      return `file:///note-${device.started}.m4a`;
    },
    onProgress(listener: typeof tell) {
      tell = listener;
    },
  },
}));
vi.doMock("#/platform/sound/ensureRecordAudioPermission", () => ({
  ensureRecordAudioPermission: () =>
    new Promise((answer) => {
      answerPermission = answer;
    }),
}));
const { VoiceRecorder } = await import("./voiceRecorder");

let recorder: InstanceType<typeof VoiceRecorder>;
beforeEach(() => {
  // The length is measured with `performance.now`, so advancing the fake clock makes a note
  // longer.
  vi.useFakeTimers();
  Object.assign(device, { running: 0, started: 0, losesSound: false });
  recorder = new VoiceRecorder();
});

function start() {
  const started = recorder.start();
  // `start` asks for the permission before its first await, so this already answers the new
  // question.
  answerPermission(true);
  return started;
}

it("keeps notes of a second and more", async () => {
  await start();
  vi.advanceTimersByTime(999);
  expect(await recorder.stop()).toBeNull();
  await start();
  vi.advanceTimersByTime(12_400);
  // The file is number 2 because the discarded note of 999 ms also started the device.
  expect(await recorder.stop()).toEqual({
    uri: "file:///note-2.m4a",
    durationMs: 12_400,
    mimeType: "audio/mp4",
  });
});

it("hands over a note of 30 seconds once, when the finger is lifted", async () => {
  await start();
  // The 40 ms beyond the limit are cut off: the note has 30,000.
  vi.advanceTimersByTime(30_040);
  tell(30_000);
  await vi.waitFor(() => expect(device.running).toBe(0));
  expect(recorder.getState()).toBe("full");
  expect(await recorder.stop()).toMatchObject({ durationMs: 30_000 });
  // The first `stop` went to idle, which drops the finished note.
  expect(await recorder.stop()).toBeNull();
});

it("tells that a note was lost, and is ready for the next one", async () => {
  device.losesSound = true;
  await start();
  vi.advanceTimersByTime(30_040);
  tell(30_000);
  await vi.waitFor(() => expect(device.running).toBe(0));
  await expect(recorder.stop()).rejects.toThrow("The recording is empty");
  await start();
  vi.advanceTimersByTime(500);
  // The device still fails, but a note of 500 ms is discarded anyway, so its error is swallowed.
  expect(await recorder.stop(), "a slip of the finger loses nothing").toBeNull();
  expect(await start()).toBe(true);
});

it("starts once for a double tap, and not at all if the finger is lifted before", async () => {
  const first = recorder.start();
  expect(await recorder.start()).toBe(false);
  // Lifting the finger changes the turn, so the later permission no longer starts the device.
  void recorder.stop();
  answerPermission(true);
  expect(await first).toBe(true);
  expect(device).toMatchObject({ running: 0, started: 0 });

  expect(await start()).toBe(true);
  // Nothing awaits the cancelled recording; the next start queues behind its stop.
  recorder.cancel();
  expect(await start()).toBe(true);
  expect(device).toMatchObject({ running: 1, started: 2 });
});

it("tells that the microphone was refused", async () => {
  const started = recorder.start();
  answerPermission(false);
  expect(await started).toBe(false);
  expect(recorder.getState()).toBe("idle");
});
