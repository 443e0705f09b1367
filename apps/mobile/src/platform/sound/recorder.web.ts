import type { Recorder } from "./recorder.types";

/** The phones' file format first; a browser that can't write it takes its own. */
const types = ["audio/mp4;codecs=mp4a.40.2", "audio/mp4"];

/** How long a newly opened microphone may take. A broken one never delivers any sound. */
const patienceMs = 5_000;

type Recording = { recorder: MediaRecorder; recorded: Promise<Blob>; ticks: number };

const listeners = new Set<(positionMs: number) => void>();
let current: Recording | undefined;

export const recorder: Recorder = {
  async start() {
    if (current) throw new Error("Already recording");
    const stream = await navigator.mediaDevices.getUserMedia({
      audio: { channelCount: 1, sampleRate: 22_050 },
    });
    const mimeType = types.find((type) => MediaRecorder.isTypeSupported(type));
    const next = new MediaRecorder(stream, {
      audioBitsPerSecond: 32_000,
      ...(mimeType && { mimeType }),
    });
    const recorded = new Promise<Blob>((resolve) => {
      next.ondataavailable = ({ data }) => resolve(data);
    });
    try {
      await firstSound(next);
    } catch (error) {
      release(next);
      throw error;
    }
    const startedAt = performance.now();
    const tell = () => {
      for (const listener of listeners) listener(performance.now() - startedAt);
    };
    current = { recorder: next, recorded, ticks: window.setInterval(tell, 100) };
  },

  onProgress(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },

  async stop() {
    if (!current) throw new Error("Not recording");
    const { recorder: ended, recorded, ticks } = current;
    current = undefined;
    clearInterval(ticks);
    release(ended);
    const sound = await recorded;
    if (sound.size === 0) throw new Error("The recording is empty");
    return URL.createObjectURL(sound);
  },
};

/**
 * Starts recording and waits for the first sound: a recording that is stopped earlier is an empty
 * file.
 */
function firstSound(next: MediaRecorder): Promise<void> {
  return new Promise((resolve, reject) => {
    const giveUp = setTimeout(() => reject(new Error("The microphone is silent")), patienceMs);
    next.onstart = () => {
      clearTimeout(giveUp);
      resolve();
    };
    next.start();
  });
}

function release(ended: MediaRecorder): void {
  if (ended.state !== "inactive") ended.stop();
  for (const track of ended.stream.getTracks()) track.stop();
}
