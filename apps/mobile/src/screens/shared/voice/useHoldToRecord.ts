import { useState } from "react";
import { useVoiceRecorder } from "./useVoiceRecorder";
import type { VoiceNote } from "./voiceRecorder";

type Handlers = {
  /** A finger came down on the button. */
  onHold: () => void;
  /** The finger was lifted on the button. A mere tap makes no note. */
  onNote: (note: VoiceNote) => void;
  onRefused: () => void;
  /** The recording failed, and the note is lost. */
  onLost: () => void;
};

/** Records while the finger holds the button. Sliding away discards the note. */
export function useHoldToRecord({ onHold, onNote, onRefused, onLost }: Handlers) {
  const { state, start, stop, cancel } = useVoiceRecorder();
  const [willDrop, setWillDrop] = useState(false);
  return {
    /** False from the first touch until the note is handed over. The button must stay that long. */
    isIdle: state === "idle",
    isRecording: state === "recording" || state === "full",
    willDrop,
    slide: setWillDrop,
    drop: cancel,
    async hold() {
      setWillDrop(false);
      onHold();
      if (!(await start())) onRefused();
    },
    async release() {
      try {
        const note = await stop();
        if (note) onNote(note);
      } catch {
        onLost();
      }
    },
  };
}

export type HeldRecording = ReturnType<typeof useHoldToRecord>;
