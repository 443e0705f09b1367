/*
 * Draws the library's spinner in place and passes each value on to `onChange`. It ignores
 * `onClosed`, as a spinner has no closing of its own; the parent unmounts it.
 */
import Picker from "@react-native-community/datetimepicker";
import type { DateTimePickerProps } from "./dateTimePicker.types";

export const hasOwnDialog = false;

export function DateTimePicker({
  mode,
  value,
  earliest,
  latest,
  scheme,
  onChange,
  testID,
}: DateTimePickerProps) {
  return (
    <Picker
      mode={mode}
      value={value}
      minimumDate={earliest}
      maximumDate={latest}
      display="spinner"
      locale="ru-RU"
      themeVariant={scheme}
      minuteInterval={5}
      onValueChange={(_, chosen) => onChange(chosen)}
      testID={testID}
    />
  );
}
