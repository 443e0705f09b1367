import { files } from "../storage/files";
import type { Player, PlayerProgress } from "./player.types";

const listeners = new Set<(progress: PlayerProgress) => void>();
const sound = new Audio();
/** Counts starts and stops: a start whose number is no longer the latest has been overtaken. */
let turn = 0;

function tell() {
  const { currentTime, duration, ended } = sound;
  const progress = {
    positionMs: currentTime * 1000,
    // Infinite while a recording doesn't tell its length.
    durationMs: Number.isFinite(duration) ? duration * 1000 : 0,
    ended,
  };
  for (const listener of [...listeners]) listener(progress);
}
sound.addEventListener("timeupdate", tell);
sound.addEventListener("ended", tell);

export const player: Player = {
  async start(uri) {
    turn += 1;
    const mine = turn;
    sound.pause();
    const address = await files.displayUri(uri);
    if (mine !== turn) throw new Error("Stopped before it began");
    sound.src = address;
    await sound.play();
  },
  pause: async () => sound.pause(),
  resume: () => sound.play(),
  async stop() {
    turn += 1;
    sound.pause();
    sound.removeAttribute("src");
  },
  async seek(positionMs) {
    sound.currentTime = positionMs / 1000;
  },

  onProgress(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
