import {
  AudioModule,
  AudioQuality,
  type AudioRecorder,
  IOSOutputFormat,
  type RecordingOptions,
  setAudioModeAsync,
} from "expo-audio";
import { Directory, File, Paths } from "expo-file-system";
import type { Recorder } from "./recorder.types";

const common = { extension: ".m4a", numberOfChannels: 1, sampleRate: 22_050, bitRate: 32_000 };
const settings: RecordingOptions = {
  ...common,
  android: { outputFormat: "mpeg4", audioEncoder: "aac" },
  ios: { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.MEDIUM },
  web: {},
};

const week = 7 * 24 * 60 * 60_000;

/**
 * Deletes voice notes that are too old to be still waiting for a network. The library gives every
 * recording a new file and deletes none.
 */
function deleteOld(): void {
  const folder = new Directory(Paths.cache, "Audio");
  if (!folder.exists) return;
  for (const file of folder.list()) {
    if (!(file instanceof File)) continue;
    if (Date.now() - (file.modificationTime ?? 0) > week) file.delete();
  }
}

const listeners = new Set<(positionMs: number) => void>();
let current: { recorder: AudioRecorder; ticks: ReturnType<typeof setInterval> } | undefined;

/** iOS records only in a special mode, in which it plays sounds quietly. */
const allowRecording = (allowsRecording: boolean) =>
  setAudioModeAsync({ allowsRecording, playsInSilentMode: true });

async function letGo(ended: AudioRecorder): Promise<void> {
  ended.release();
  await allowRecording(false).catch(() => {});
}

export const recorder: Recorder = {
  async start() {
    if (current) throw new Error("Already recording");
    const next = new AudioModule.AudioRecorder(common);
    try {
      await allowRecording(true);
      await next.prepareToRecordAsync(settings);
      next.record();
    } catch (error) {
      await letGo(next);
      throw error;
    }
    const tell = () => {
      for (const listener of listeners) listener(next.getStatus().durationMillis);
    };
    current = { recorder: next, ticks: setInterval(tell, 100) };
    try {
      deleteOld();
    } catch {
      // The next recording tries again.
    }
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
    try {
      await ended.stop();
      if (!ended.uri) throw new Error("The recording has no file");
      return ended.uri;
    } finally {
      await letGo(ended);
    }
  },
};
