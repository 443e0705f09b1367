import { type ReactNode, useDeferredValue } from "react";

/** Lets a long screen open with what is in view. The rest follows at once, without holding up a tap. */
export const AfterFirstFrame = ({ children }: { children: ReactNode }) =>
  useDeferredValue(true, false) ? children : null;
