import { useEffect, useRef } from "react";
import { AppDialog } from "./dialogStore";

type Question = { title: string; message: string; stay: string; leave: string };

/**
 * Asks before the user leaves a screen, with one question at a time. If the screen closes by itself
 * meanwhile, the question closes too: its "leave" would close the screen below.
 */
export function useLeaveDialog(): (question: Question, onLeave: () => void) => void {
  const isAsked = useRef(false);
  useEffect(
    () => () => {
      if (isAsked.current) AppDialog.depart();
      isAsked.current = false;
    },
    [],
  );
  return ({ title, message, stay, leave }, onLeave) => {
    if (isAsked.current) return;
    isAsked.current = true;
    const answer = (isLeaving: boolean) => () => {
      const isThere = isAsked.current;
      isAsked.current = false;
      if (isThere && isLeaving) onLeave();
    };
    AppDialog.alert(title, message, [
      { text: stay, style: "cancel", onPress: answer(false) },
      { text: leave, style: "destructive", onPress: answer(true) },
    ]);
  };
}
