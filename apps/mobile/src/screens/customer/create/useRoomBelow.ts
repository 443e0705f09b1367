import { createContext, use, useEffect, useEffectEvent, useRef } from "react";
import type { TextInput, View } from "react-native";

/** Scrolls the form until a field stands at its top. */
export const BringUp = createContext<(field: View) => void>(() => {});

/** For a field that offers something below it, where the keyboard would hide it from whoever types. */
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
