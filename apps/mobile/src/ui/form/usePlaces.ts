import { useRef } from "react";
import type { View } from "react-native";

/** Remembers where the parts of a form are, by their names: `<View ref={place("price")}>`. */
export function usePlaces<Name>() {
  const places = useRef(new Map<Name, View>());
  const place = (name: Name) => (view: View) => {
    places.current.set(name, view);
    return () => {
      if (places.current.get(name) === view) places.current.delete(name);
    };
  };
  return { place, find: (name: Name): View | undefined => places.current.get(name) };
}

export type Place<Name> = ReturnType<typeof usePlaces<Name>>["place"];
