import type { PropsWithChildren } from "react";

/** Shows its content above every screen. Here it is enough to be rendered after them. */
export const TopLayer = ({ children }: PropsWithChildren) => children;
