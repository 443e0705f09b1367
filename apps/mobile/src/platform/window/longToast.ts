export const longToast = (_text: string): void => {};
