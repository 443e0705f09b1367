import { useState } from "react";
import { changeHeldUser } from "#/api/account";
import { useUpdatePerformerCategories } from "#/api/performer";
import { useAuthStore } from "#/session/session";
import { showFailure } from "#/ui/dialog/showFailure";
import { useGoBack } from "#/ui/kit/useGoBack";
import { chosenWith, isSameChoice, type Ticks, withTick } from "./ticks";

const NONE: string[] = [];

/** The categories that a performer wants to work in, as ticked so far. */
export function useChoice() {
  const saved = useAuthStore(({ user }) => user?.performerCategories ?? NONE);
  const [ticks, setTicks] = useState<Ticks>(new Map());
  const { mutateAsync: update, isPending } = useUpdatePerformerCategories();
  const goBack = useGoBack();
  const chosen = chosenWith(saved, ticks);

  const save = async () => {
    try {
      const { categories } = await update({ categories: chosen });
      changeHeldUser((user) => ({ ...user, performerCategories: categories }));
      goBack();
    } catch (failure) {
      showFailure(failure);
    }
  };

  return {
    isChosen: (code: string) => chosen.includes(code),
    toggle: (code: string) => setTicks(withTick(ticks, code, !chosen.includes(code))),
    isChanged: !isSameChoice(saved, chosen),
    isSaving: isPending,
    save,
  };
}
