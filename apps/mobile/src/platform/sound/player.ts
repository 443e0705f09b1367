import { type AudioPlayer, createAudioPlayer } from "expo-audio";
import type { Player, PlayerProgress } from "./player.types";

const listeners = new Set<(progress: PlayerProgress) => void>();
let current: AudioPlayer | undefined;

function end() {
  current?.remove();
  current = undefined;
}

function playing(): AudioPlayer {
  if (!current) throw new Error("Nothing plays");
  return current;
}

export const player: Player = {
  start(uri) {
    end();
    const next = createAudioPlayer({ uri }, { updateInterval: 200 });
    current = next;
    next.play();
    return new Promise((resolve, reject) => {
      next.addListener("playbackStatusUpdate", (status) => {
        if (current !== next) return reject(new Error("Another sound took its place"));
        if (status.error) return reject(new Error(status.error));
        if (!status.isLoaded) return;
        resolve();
        const progress = {
          positionMs: status.currentTime * 1000,
          durationMs: status.duration * 1000,
          ended: status.didJustFinish,
        };
        for (const listener of listeners) listener(progress);
      });
    });
  },
  pause: async () => playing().pause(),
  resume: async () => playing().play(),
  stop: async () => end(),
  seek: (positionMs) => playing().seekTo(positionMs / 1000),

  onProgress(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
