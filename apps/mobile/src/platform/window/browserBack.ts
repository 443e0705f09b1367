/** On a phone the navigator handles the back key itself. */
export const onBrowserBack =
  (_goBack: () => boolean): (() => void) =>
  () => {};
