import type { Recorder } from "./recorder.types";

/** The phones' container first; a browser without it takes its own. */
const types = ["audio/mp4;codecs=mp4a.40.2", "audio/mp4"];

const listeners = new Set<(positionMs: number) => void>();
let current: { recorder: MediaRecorder; ticks: number } | undefined;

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
    next.start();
    const startedAt = performance.now();
    const tell = () => {
      for (const listener of listeners) listener(performance.now() - startedAt);
    };
    current = { recorder: next, ticks: window.setInterval(tell, 100) };
  },

  onProgress(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },

  async stop() {
    if (!current) throw new Error("Not recording");
    const { recorder: ended, ticks } = current;
    current = undefined;
    clearInterval(ticks);
    const recorded = new Promise<Blob>((resolve) => {
      ended.ondataavailable = ({ data }) => resolve(data);
    });
    if (ended.state !== "inactive") ended.stop();
    for (const track of ended.stream.getTracks()) track.stop();
    return URL.createObjectURL(await recorded);
  },
};
