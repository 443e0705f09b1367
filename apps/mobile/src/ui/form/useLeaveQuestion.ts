import { useNavigation, usePreventRemove } from "@react-navigation/native";
import { useRef } from "react";
import { common } from "#/i18n/ru/common";
import { useLeaveDialog } from "../dialog/useLeaveDialog";

type Question = { title: string; message: string };

/**
 * Asks before the user leaves the caller's screen in any way, as long as `question` is given.
 * Returns a function that runs a navigation without asking.
 */
export function useLeaveQuestion(question: Question | null): (leave: () => void) => void {
  const navigation = useNavigation();
  const ask = useLeaveDialog();
  const isFree = useRef(false);
  usePreventRemove(question !== null, ({ data: { action } }) => {
    const leave = () => navigation.dispatch(action);
    if (isFree.current || !question) leave();
    else ask({ ...question, stay: common.cancel, leave: "Выйти" }, leave);
  });
  return (leave) => {
    isFree.current = true;
    leave();
    isFree.current = false;
  };
}
