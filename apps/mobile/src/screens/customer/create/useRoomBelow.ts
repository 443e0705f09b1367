import { createContext, use, useEffect, useEffectEvent, useRef } from "react";
import type { TextInput, View } from "react-native";

/** Scrolls the form until a field stands at its top. */
export const BringUp = createContext<(field: View) => void>(() => {});

/** Scrolls a field up while it offers suggestions: the keyboard would hide them. */
export function useRoomBelow(isOffering: boolean) {
  const bringUp = use(BringUp);
  const field = useRef<View>(null);
  const input = useRef<TextInput>(null);
  const makeRoom = useEffectEvent(() => {
    if (field.current && input.current?.isFocused()) bringUp(field.current);
  });
  useEffect(() => {
    if (isOffering) makeRoom();
  }, [isOffering]);
  return { field, input };
}
