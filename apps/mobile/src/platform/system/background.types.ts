export type BackgroundSettings = {
  /** At least 15. The system may wait longer. */
  minimumIntervalMinutes: number;
  /** Also without any screen, in a process started only for the run. */
  headless: boolean;
  continueAfterClosing: boolean;
  startAfterReboot: boolean;
};

export type HeadlessEvent = { taskId: string; timeout: boolean };

/** Periodic runs while the application is not in use, with any network. */
export type Background = {
  configure(
    settings: BackgroundSettings,
    onRun: (taskId: string) => void,
    onTimeUp: (taskId: string) => void,
  ): Promise<void>;
  /** Every run must be reported finished, or the system grants fewer of them. */
  finish(taskId: string): void;
};
