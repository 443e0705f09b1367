import { useEffect, useRef } from "react";
import { AppDialog } from "#/ui/dialog/dialogStore";

/**
 * For what the customer answers to a question about the task as it was when they were asked. Once the
 * task has moved on, other things follow from the answer: nothing is done then, and they are told so.
 */
export function useAnswerInTime() {
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return <Result>(act: () => Result): Result | undefined => {
    if (isShown.current) return act();
    AppDialog.alert(
      "Задача уже изменилась",
      "Пока вы отвечали, она перешла на другой этап. Ваш ответ не отправлен.",
    );
    return undefined;
  };
}
