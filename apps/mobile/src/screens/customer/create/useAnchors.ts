import { useRef } from "react";
import type { ScrollView, View } from "react-native";
import { moveFocus } from "#/platform/window/focus";
import { usePlaces } from "#/ui/form/usePlaces";
import type { Anchor, FieldPlace, Gate } from "./gates";

const SPACE_ABOVE = 16;

/** Remembers where the form's sections and their parts are, and leads to them. */
export function useAnchors() {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const { place: anchor, find } = usePlaces<Anchor | FieldPlace>();

  const bringUp = (target: View) =>
    content.current &&
    target.measureLayout(content.current, (_left, top) => {
      scroll.current?.scrollTo({ y: Math.max(0, top - SPACE_ABOVE), animated: true });
    });

  /** Waits for the next frame: a card that was just expanded has its place only then. */
  const scrollTo = ({ anchor, place }: Pick<Gate, "anchor" | "place">) => {
    requestAnimationFrame(() => {
      const target = find(place ?? anchor);
      if (!target) return;
      bringUp(target);
      moveFocus(target);
    });
  };

  return { scroll, content, anchor, scrollTo, bringUp };
}

export type AnchorRef = ReturnType<typeof useAnchors>["anchor"];
export type ScrollTo = ReturnType<typeof useAnchors>["scrollTo"];
