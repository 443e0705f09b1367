/*
 * Opens Android's own dialog as a side effect of mounting and renders nothing itself. A choice
 * reports its value first and then the closing; dismissal and errors report only the closing.
 */
import { DateTimePickerAndroid } from "@react-native-community/datetimepicker";
import { useEffect, useEffectEvent } from "react";
import type { DateTimePickerProps } from "./dateTimePicker.types";

/** Whether the picker opens in a dialog with buttons of its own. */
export const hasOwnDialog = true;

export function DateTimePicker({ mode, ...props }: DateTimePickerProps) {
  // An effect event reads the latest props without being a dependency, so a new `value` or
  // callback doesn't reopen the dialog; only a new `mode` does.
  const open = useEffectEvent(() =>
    DateTimePickerAndroid.open({
      mode,
      value: props.value,
      is24Hour: true,
      minimumDate: props.earliest,
      maximumDate: props.latest,
      positiveButton: { label: "Готово" },
      negativeButton: { label: "Отмена" },
      onValueChange: (_, value) => {
        props.onChange(value);
        props.onClosed();
      },
      onDismiss: props.onClosed,
      onError: props.onClosed,
      testID: props.testID,
    }),
  );
  useEffect(() => {
    open();
    return () => void DateTimePickerAndroid.dismiss(mode);
  }, [mode]);
  return null;
}
