import { Listeners } from "#/base/listeners";
import { ensureRecordAudioPermission } from "#/platform/sound/ensureRecordAudioPermission";
import { recorder } from "#/platform/sound/recorder";

export type VoiceNote = { uri: string; durationMs: number; mimeType: "audio/mp4" };

/** "full": the note has its greatest length, and waits for the finger to be lifted. */
type State = "idle" | "starting" | "recording" | "full";

const shortestMs = 1_000;
const longestMs = 30_000;

/** Records one voice note at a time, for as long as a finger holds the button. */
export class VoiceRecorder {
  private state: State = "idle";
  /** Changes with every state, so that a late answer of the device is recognised. */
  private turn = 0;
  private startedAt = 0;
  /** In whole seconds, as it is shown. */
  private durationMs = 0;
  private full: Promise<VoiceNote | null> | undefined;
  private readonly changes = new Listeners("voice-recorder");
  /** The device's last task. Each one waits for the one before, however quick the finger is. */
  private device: Promise<unknown> = Promise.resolve();

  readonly subscribe = this.changes.add;
  readonly getState = () => this.state;
  readonly getDurationMs = () => this.durationMs;

  constructor() {
    recorder.onProgress((positionMs) => this.follow(positionMs));
  }

  /** Returns false if the microphone can't be used. Lifting the finger meanwhile is no failure. */
  readonly start = async (): Promise<boolean> => {
    if (this.state === "starting" || this.state === "recording") return false;
    const turn = this.enter("starting");
    const isWanted = () => turn === this.turn;
    try {
      if (!(await ensureRecordAudioPermission())) throw new Error("Microphone refused");
      await this.next(async () => {
        if (!isWanted()) return;
        await recorder.start();
        if (isWanted()) this.enter("recording");
        else await recorder.stop();
      });
      return true;
    } catch {
      if (!isWanted()) return true;
      this.enter("idle");
      return false;
    }
  };

  /** Returns the note once. Null if there is none or it is too short. Throws if it was lost. */
  readonly stop = async (): Promise<VoiceNote | null> => {
    const note = this.state === "full" ? this.full : this.finish();
    this.enter("idle");
    return (await note) ?? null;
  };

  readonly cancel = (): void => void this.stop().catch(() => {});

  private enter(state: State): number {
    this.state = state;
    if (state !== "full") this.full = undefined;
    if (state === "recording") this.startedAt = performance.now();
    if (state === "idle" || state === "starting") this.durationMs = 0;
    this.turn += 1;
    this.changes.tell();
    return this.turn;
  }

  private follow(positionMs: number): void {
    if (this.state !== "recording") return;
    if (positionMs >= longestMs) {
      this.full = this.finish();
      // `stop` tells of a loss, when the finger is lifted.
      this.full.catch(() => {});
      this.enter("full");
      return;
    }
    const durationMs = Math.floor(positionMs / 1000) * 1000;
    if (durationMs === this.durationMs) return;
    this.durationMs = durationMs;
    this.changes.tell();
  }

  private async finish(): Promise<VoiceNote | null> {
    if (this.state !== "recording") return null;
    const durationMs = Math.min(Math.round(performance.now() - this.startedAt), longestMs);
    const ended = this.next(recorder.stop);
    if (durationMs >= shortestMs) return { uri: await ended, durationMs, mimeType: "audio/mp4" };
    await ended.catch(() => {});
    return null;
  }

  private next<Result>(work: () => Promise<Result>): Promise<Result> {
    const done = this.device.then(work);
    this.device = done.catch(() => {});
    return done;
  }
}

/** A single one, as the device has one microphone. */
export const voiceRecorder = new VoiceRecorder();
