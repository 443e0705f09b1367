import { useEffect, useRef } from "react";
import { AppDialog } from "#/ui/dialog/dialogStore";

/**
 * For an answer to a question about the task. If the task has moved to another stage meanwhile, the
 * answer would mean something else: it isn't sent, and the customer is told so.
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
