/**
 * The system's own way to choose a day or a time of day: a dialog on Android and in the browser, a
 * spinner within the screen on iOS. Mounting it opens it.
 */
export type DateTimePickerProps = {
  mode: "date" | "time";
  value: Date;
  /** The colour scheme behind iOS's spinner; dialogs have their own. */
  scheme?: "light" | "dark";
  /** The limits hold for days, not for a time of day. */
  earliest?: Date;
  latest?: Date;
  /** Called for every choice, also for each value that a spinner passes. */
  onChange: (value: Date) => void;
  /** Called when the dialog has closed, with or without a choice; never for a spinner. */
  onClosed: () => void;
  testID?: string;
};
