import { createContext, useEffect, useRef, useState } from "react";
import type { LayoutChangeEvent } from "react-native";

const deafMs = 300;

/**
 * Turns true a moment after the caller's component has appeared: a quick second tap was meant for
 * the button that opened it. For content that appears by itself, `comingMs` adds the time until the
 * user can see it.
 */
export function useTakesTaps(comingMs = 0): boolean {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), comingMs + deafMs);
    return () => clearTimeout(timer);
  }, [comingMs]);
  return isOver;
}

/**
 * Tells the surrounding page that its content moves now. `onLayout` would tell it some frames
 * later.
 */
export const PageMoves = createContext<(at: number) => void>(() => {});

/**
 * Makes a page ignore taps for a moment after its content has moved: such a tap was meant for what
 * was there before.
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
