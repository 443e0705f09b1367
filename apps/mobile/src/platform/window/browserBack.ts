/** On a phone the navigator hears the back key itself. */
export const onBrowserBack =
  (_goBack: () => boolean): (() => void) =>
  () => {};
