import { type CSSProperties, useEffect, useRef } from "react";
import { createPortal } from "react-dom";
import type { DateTimePickerProps } from "./dateTimePicker.types";

const two = (number: number) => String(number).padStart(2, "0");
const dayOf = (date: Date) =>
  `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
const timeOf = (date: Date) => `${two(date.getHours())}:${two(date.getMinutes())}`;

export const hasOwnDialog = true;

/** The browser's own field in a dialog like Android's, which the preview follows. */
export function DateTimePicker(props: DateTimePickerProps) {
  const { mode, value, earliest, latest, onChange, onClosed, testID } = props;
  const dialog = useRef<HTMLDialogElement>(null);
  const input = useRef<HTMLInputElement>(null);
  useEffect(() => dialog.current?.showModal(), []);

  const choose = () => {
    // The field gives the typed day or time as if it were in UTC.
    const typed = new Date(input.current?.valueAsNumber ?? Number.NaN);
    const chosen = new Date(value);
    if (mode === "time") chosen.setHours(typed.getUTCHours(), typed.getUTCMinutes(), 0, 0);
    else chosen.setFullYear(typed.getUTCFullYear(), typed.getUTCMonth(), typed.getUTCDate());
    onChange(chosen);
  };

  const name = mode === "date" ? "Дата" : "Время";
  // Attached to the page's body, because HTML allows no form within another one.
  return createPortal(
    <dialog ref={dialog} aria-label={name} onClose={onClosed} style={styles.dialog}>
      {/* Submitted by the button and by the Enter key, once the browser has checked the field. */}
      <form method="dialog" onSubmit={choose} style={styles.form}>
        <input
          ref={input}
          type={mode}
          aria-label={name}
          required
          defaultValue={mode === "date" ? dayOf(value) : timeOf(value)}
          min={mode === "date" && earliest ? dayOf(earliest) : undefined}
          max={mode === "date" && latest ? dayOf(latest) : undefined}
          data-testid={testID}
          style={styles.field}
        />
        <div style={styles.buttons}>
          <input
            type="button"
            value="Отмена"
            onClick={() => dialog.current?.close()}
            style={styles.button}
          />
          <input
            type="submit"
            value="Готово"
            data-testid={testID && `${testID}-done`}
            style={styles.button}
          />
        </div>
      </form>
    </dialog>,
    document.body,
  );
}

// The colours follow the page's scheme by themselves, like the field's own.
const styles = {
  dialog: { border: 0, borderRadius: 16, padding: 20, boxShadow: "0 8px 32px rgb(0 0 0 / 0.3)" },
  form: { display: "flex", flexDirection: "column", gap: 16, minWidth: 240 },
  field: {
    font: "20px sans-serif",
    minHeight: 48,
    padding: "0 12px",
    boxSizing: "border-box",
    border: "1px solid GrayText",
    borderRadius: 12,
  },
  buttons: { display: "flex", justifyContent: "flex-end", gap: 8 },
  button: {
    font: "500 16px sans-serif",
    minHeight: 44,
    padding: "0 12px",
    border: 0,
    background: "none",
    color: "light-dark(#1b5e3b, #4fba8e)",
  },
} satisfies Record<string, CSSProperties>;
