import { type NavigationAction, useNavigation, usePreventRemove } from "@react-navigation/native";
import { useEffect, useRef } from "react";
import { common } from "../../i18n/ru/common";
import { AppDialog } from "../dialog/dialogStore";

type Question = { title: string; message: string };

/**
 * Asks before the caller's screen goes, by whatever way, while there is something to lose on it.
 * Gives the way to leave without being asked, for when that is safe.
 */
export function useLeaveQuestion(question: Question | null): (leave: () => void) => void {
  const navigation = useNavigation();
  const isAsked = useRef(false);
  const isFree = useRef(false);
  // What would be lost may be safe by itself while the user hesitates.
  useEffect(
    () => () => {
      if (isAsked.current) AppDialog.depart();
    },
    [],
  );
  const ask = ({ title, message }: Question, action: NavigationAction) => {
    if (isAsked.current) return;
    isAsked.current = true;
    const answered = (then?: () => void) => () => {
      isAsked.current = false;
      then?.();
    };
    AppDialog.alert(title, message, [
      { text: common.cancel, style: "cancel", onPress: answered() },
      {
        text: "Выйти",
        style: "destructive",
        onPress: answered(() => navigation.dispatch(action)),
      },
    ]);
  };
  usePreventRemove(question !== null, ({ data: { action } }) => {
    if (isFree.current || !question) navigation.dispatch(action);
    else ask(question, action);
  });
  return (leave) => {
    isFree.current = true;
    leave();
    isFree.current = false;
  };
}
