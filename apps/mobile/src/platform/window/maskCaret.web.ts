/** A browser moves the caret to the end of a text that it didn't write itself. */
export function keepMaskCaret(): void {
  const field = document.activeElement;
  if (!(field instanceof HTMLInputElement)) return;
  const fromEnd = field.value.length - (field.selectionEnd ?? field.value.length);
  if (fromEnd === 0) return;
  // The new text is in the field before this runs.
  queueMicrotask(() => {
    const at = Math.max(0, field.value.length - fromEnd);
    field.setSelectionRange(at, at);
  });
}
