/*
 * Holds the state of the one voice note that may play in the application and passes it to React. A
 * tap goes through `toggle`, which starts, pauses or resumes the shared native player, while the
 * player's progress comes back through `follow`. Each change replaces the snapshot and then tells
 * the subscribers. Calls that wait for the player remember `turn` first, and write nothing once a
 * later start or stop has changed it.
 */
import { useEffect, useSyncExternalStore } from "react";
import { Listeners } from "#/base/listeners";
import { player } from "#/platform/sound/player";
import type { PlayerProgress } from "#/platform/sound/player.types";
import { ensureCachedMedia, getCachedMediaUri } from "#/session/mediaCache";

export type VoicePlayerSnapshot = {
  currentMessageId: string | null;
  state: "idle" | "loading" | "playing" | "paused";
  positionMs: number;
  durationMs: number;
};

/**
 * One shared object: `useSyncExternalStore` compares by identity, so a fresh idle object at every
 * read would count as a change.
 */
export const IDLE_SNAPSHOT: VoicePlayerSnapshot = Object.freeze({
  currentMessageId: null,
  state: "idle",
  positionMs: 0,
  durationMs: 0,
});

/** Some players stop slightly before the end of the note. */
const endMarginMs = 50;

/** Plays one voice note at a time for the whole application. */
export class VoicePlayerStore {
  private snapshot = IDLE_SNAPSHOT;
  /** Changes with every start and stop, so that an earlier call knows that it is outdated. */
  private turn = 0;
  private readonly changes = new Listeners("voice-player");

  readonly getSnapshot = () => this.snapshot;
  readonly subscribe = this.changes.add;

  constructor() {
    player.onProgress((progress) => this.follow(progress));
  }

  /** Plays, pauses or resumes. */
  readonly toggle = async (messageId: string, url: string, durationMs = 0): Promise<void> => {
    const { currentMessageId, state } = this.snapshot;
    // When idle, `currentMessageId` is null, so a first tap starts too. A tap during loading
    // starts the note anew.
    if (currentMessageId !== messageId || state === "loading") {
      await this.start(messageId, url, durationMs);
      return;
    }
    const { turn } = this;
    try {
      await (state === "playing" ? player.pause() : player.resume());
      if (turn === this.turn) this.change({ state: state === "playing" ? "paused" : "playing" });
    } catch {
      if (turn === this.turn) await this.stop();
    }
  };

  readonly seek = async (positionMs: number): Promise<void> => {
    if (this.snapshot.state === "idle") return;
    const { turn } = this;
    await player.seek(positionMs).then(
      () => turn === this.turn && this.change({ positionMs }),
      () => {},
    );
  };

  readonly stop = async (): Promise<void> => {
    // Raised before the idle check, since `start` needs a new turn even when nothing plays.
    this.turn += 1;
    if (this.snapshot.state === "idle") return;
    this.emit(IDLE_SNAPSHOT);
    await player.stop().catch(() => {});
  };

  private async start(messageId: string, url: string, durationMs: number): Promise<void> {
    // Not awaited, but `stop` runs up to its own await at once: the turn is raised before the next
    // line reads it.
    void this.stop();
    const { turn } = this;
    this.emit({ currentMessageId: messageId, state: "loading", positionMs: 0, durationMs });
    try {
      const copy = await getCachedMediaUri(url);
      // Another tap may have come during the disk lookup; its note must not be replaced by this
      // one.
      if (turn !== this.turn) return;
      // Without a copy the note plays from its address, while a download provides for the next
      // time.
      if (!copy) void ensureCachedMedia(url);
      await player.start(copy ?? url);
      if (turn === this.turn) this.change({ state: "playing" });
    } catch {
      if (turn === this.turn) await this.stop();
    }
  }

  private follow({ positionMs, durationMs, ended }: PlayerProgress): void {
    // A stopped player may still report its position.
    if (this.snapshot.state === "idle" || this.snapshot.state === "loading") return;
    // A note of 10,000 ms ends at 9,950. With a duration of 0 only `ended` counts.
    if (ended || (durationMs > 0 && positionMs >= durationMs - endMarginMs)) {
      void this.stop();
      return;
    }
    // A reported duration of 0 leaves the one that the caller gave.
    this.change({
      positionMs: Math.round(positionMs),
      ...(durationMs > 0 && { durationMs: Math.round(durationMs) }),
    });
  }

  private emit(snapshot: VoicePlayerSnapshot): void {
    this.snapshot = snapshot;
    this.changes.tell();
  }

  private change(part: Partial<VoicePlayerSnapshot>): void {
    this.emit({ ...this.snapshot, ...part });
  }
}

export const voicePlayerStore = new VoicePlayerStore();

/** The player's state for one message. Other messages aren't redrawn while a note plays. */
export function useVoicePlayerMessage(messageId: string): VoicePlayerSnapshot {
  return useSyncExternalStore(voicePlayerStore.subscribe, () => {
    const snapshot = voicePlayerStore.getSnapshot();
    return snapshot.currentMessageId === messageId ? snapshot : IDLE_SNAPSHOT;
  });
}

export function useVoicePlayerCleanupOnUnmount(): void {
  // Stops whichever note plays, not only one that this screen started.
  useEffect(() => () => void voicePlayerStore.stop(), []);
}
