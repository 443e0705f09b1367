import { useFocusEffect } from "@react-navigation/native";
import { useCallback, useSyncExternalStore } from "react";
import { voiceRecorder } from "./voiceRecorder";

/** The recorder's state and actions. Leaving the screen discards the note. */
export function useVoiceRecorder() {
  const { subscribe, getState, start, stop, cancel } = voiceRecorder;
  const state = useSyncExternalStore(subscribe, getState);
  useFocusEffect(useCallback(() => cancel, []));
  return { state, start, stop, cancel };
}
