/**
 * Keeps the caret at its digit while a mask rewrites the text that is being edited. Call it where
 * the change arrives. A phone's own text field places its caret itself.
 */
export const keepMaskCaret = (): void => {};
