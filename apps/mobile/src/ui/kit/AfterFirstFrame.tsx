import { type ReactNode, useDeferredValue } from "react";

/** Draws its children after the screen's first frame, so that a long screen opens sooner. */
export const AfterFirstFrame = ({ children }: { children: ReactNode }) =>
  useDeferredValue(true, false) ? children : null;
