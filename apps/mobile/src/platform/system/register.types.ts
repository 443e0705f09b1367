import type { ComponentType } from "react";
import type { HeadlessEvent } from "./background.types";

/**
 * Both functions are called when the application is about to be shown: `prepare` loads what the
 * first screen needs. A phone shows its splash screen meanwhile, a browser draws nothing for a
 * moment.
 */
export type RegisterApp = (
  name: string,
  component: () => ComponentType,
  prepare: () => Promise<unknown>,
) => void;

/** The task may run in a process that never shows a screen. */
export type RegisterHeadlessTask = (task: (event: HeadlessEvent) => Promise<void>) => void;
