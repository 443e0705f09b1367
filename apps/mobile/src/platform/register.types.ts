import type { ComponentType } from "react";
import type { HeadlessEvent } from "./background.types";

export type RegisterApp = (name: string, component: ComponentType) => void;

/** The task may run in a process that never shows a screen. */
export type RegisterHeadlessTask = (task: (event: HeadlessEvent) => Promise<void>) => void;
