import type { ComponentType } from "react";
import type { HeadlessEvent } from "./background.types";

/** The component is asked for when the application is about to be shown. */
export type RegisterApp = (name: string, component: () => ComponentType) => void;

/** The task may run in a process that never shows a screen. */
export type RegisterHeadlessTask = (task: (event: HeadlessEvent) => Promise<void>) => void;
