import { createContext, useEffect, useRef, useState } from "react";
import type { LayoutChangeEvent } from "react-native";

const deafMs = 300;

/**
 * Turns true a moment after something has opened: a quick second tap on what opened it isn't meant for
 * it. What opens by itself adds the time that it takes to come into view.
 */
export function useTakesTaps(comingMs = 0): boolean {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), comingMs + deafMs);
    return () => clearTimeout(timer);
  }, [comingMs]);
  return isOver;
}

/** Tells the page around that its content moves now; `onLayout` would say so some frames later. */
export const PageMoves = createContext<(at: number) => void>(() => {});

/**
 * For a page whose parts come and go by themselves: a tap just after it has moved was meant for what
 * lay there before.
 */
export function useTakesTapsAtRest() {
  const [movedAt, setMovedAt] = useState<number>();
  useEffect(() => {
    if (movedAt === undefined) return undefined;
    const timer = setTimeout(() => setMovedAt(undefined), deafMs);
    return () => clearTimeout(timer);
  }, [movedAt]);

  const height = useRef<number>(undefined);
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (height.current !== undefined && height.current !== layout.height) setMovedAt(Date.now());
    height.current = layout.height;
  };
  const pointerEvents = movedAt === undefined ? "auto" : "none";
  return { atRest: { pointerEvents, onLayout } as const, onMove: setMovedAt };
}
