import type { PropsWithChildren } from "react";

/** Lifts its content above every screen. Here it is enough to come after them. */
export const TopLayer = ({ children }: PropsWithChildren) => children;
