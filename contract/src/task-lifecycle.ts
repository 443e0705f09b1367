/**
 * A task from its creation to the confirmed result. The sides' withdrawals and the photos have
 * modules of their own.
 */
export * from "./task-cancel";
export * from "./task-create";
export * from "./task-photos";
export * from "./task-progress";
