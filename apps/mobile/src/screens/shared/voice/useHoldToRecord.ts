import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useState, useSyncExternalStore } from "react";
import { type VoiceNote, voiceRecorder } from "./voiceRecorder";

type Handlers = {
  /** A finger came down on the button. */
  onHold: () => void;
  /** The finger was lifted where it came down. A slip of the finger gives no note. */
  onNote: (note: VoiceNote) => void;
  onRefused: () => void;
  /** The device has lost what was said. */
  onLost: () => void;
};

/** Recording for as long as a finger holds the button. Sliding away or leaving drops the note. */
export function useHoldToRecord({ onHold, onNote, onRefused, onLost }: Handlers) {
  const { subscribe, getPhase, start, stop, cancel } = voiceRecorder;
  const phase = useSyncExternalStore(subscribe, getPhase);
  const [willDrop, setWillDrop] = useState(false);
  useFocusEffect(useCallback(() => cancel, []));
  return {
    /** False from the first touch until the note is handed over: the button then stays in place. */
    isIdle: phase === "idle",
    isRecording: phase === "recording" || phase === "full",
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
