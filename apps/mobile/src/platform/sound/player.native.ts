import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from "expo-audio";
import type { Player, PlayerProgress } from "./player.types";

const listeners = new Set<(progress: PlayerProgress) => void>();
let current: { player: AudioPlayer; giveUp: (reason: Error) => void } | undefined;

/** Whether iOS was asked to play our sounds also on an iPhone that is set to silent. */
let isAudible = false;

function soundAlsoWhenSilent() {
  if (isAudible) return;
  isAudible = true;
  setAudioModeAsync({ playsInSilentMode: true }).catch(() => {
    isAudible = false;
  });
}

function end() {
  const ended = current;
  current = undefined;
  ended?.giveUp(new Error("Stopped before it began"));
  ended?.player.remove();
}

function playing(): AudioPlayer {
  if (!current) throw new Error("Nothing plays");
  return current.player;
}

export const player: Player = {
  start: (uri) =>
    new Promise((resolve, reject) => {
      end();
      soundAlsoWhenSilent();
      const next = createAudioPlayer({ uri }, { updateInterval: 200 });
      current = { player: next, giveUp: reject };
      next.addListener("playbackStatusUpdate", (status) => {
        if (current?.player !== next) return;
        if (status.error) return reject(new Error(status.error));
        if (!status.isLoaded) return;
        resolve();
        const progress = {
          positionMs: status.currentTime * 1000,
          durationMs: status.duration * 1000,
          ended: status.didJustFinish,
        };
        for (const listener of [...listeners]) listener(progress);
      });
      next.play();
    }),
  pause: async () => playing().pause(),
  resume: async () => playing().play(),
  stop: async () => end(),
  seek: async (positionMs) => playing().seekTo(positionMs / 1000),

  onProgress(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
