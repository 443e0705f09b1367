import { type ChangeEvent, useEffect, useRef } from "react";
import type { DateTimePickerProps } from "./dateTimePicker.types";

const two = (number: number) => String(number).padStart(2, "0");
const dayOf = (date: Date) =>
  `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
const timeOf = (date: Date) => `${two(date.getHours())}:${two(date.getMinutes())}`;

export const hasOwnDialog = false;

/** A field within the screen, like the spinner of iOS. */
export function DateTimePicker(props: DateTimePickerProps) {
  const { mode, value, earliest, latest, onChange, testID } = props;
  const input = useRef<HTMLInputElement>(null);
  useEffect(() => {
    try {
      input.current?.showPicker();
    } catch {
      // Only a user's press may open the list; the field serves without it.
    }
  }, []);
  const choose = ({ target }: ChangeEvent<HTMLInputElement>) => {
    // A half-typed date is empty, and a typed one may lie outside the limits.
    const { valueAsNumber, validity } = target;
    if (Number.isNaN(valueAsNumber) || validity.rangeUnderflow || validity.rangeOverflow) return;
    // The field speaks of a day and a time as if they were in Greenwich.
    const typed = new Date(valueAsNumber);
    const chosen = new Date(value);
    if (mode === "time") chosen.setHours(typed.getUTCHours(), typed.getUTCMinutes(), 0, 0);
    else chosen.setFullYear(typed.getUTCFullYear(), typed.getUTCMonth(), typed.getUTCDate());
    onChange(chosen);
  };
  const limits = mode === "date" && {
    min: earliest && dayOf(earliest),
    max: latest && dayOf(latest),
  };
  return (
    <input
      ref={input}
      type={mode}
      aria-label={mode === "date" ? "Дата" : "Время"}
      defaultValue={mode === "date" ? dayOf(value) : timeOf(value)}
      step={mode === "time" ? 300 : undefined}
      {...limits}
      onChange={choose}
      data-testid={testID}
      style={{
        font: "inherit",
        fontSize: 20,
        color: "inherit",
        background: "none",
        border: 0,
        padding: 16,
        minHeight: 48,
        width: "100%",
        boxSizing: "border-box",
        textAlign: "center",
      }}
    />
  );
}
