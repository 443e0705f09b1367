/**
 * The system's own way to choose a day or a time of day: a dialog on Android and in the browser, a
 * spinner within the screen on iOS. Mounting it opens it.
 */
export type DateTimePickerProps = {
  mode: "date" | "time";
  value: Date;
  /** Of the ground that a spinner stands on; a dialog has its own. */
  scheme?: "light" | "dark";
  /** Days only. */
  earliest?: Date;
  latest?: Date;
  /** Every choice, also the passing ones of a spinner. */
  onChange: (value: Date) => void;
  /** The dialog is gone, with or without a choice. A picker within the screen never tells it. */
  onClosed: () => void;
  testID?: string;
};
