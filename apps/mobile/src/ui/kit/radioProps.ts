/** Makes a `Touchable` one of several choices. */
export const radioProps = (chosen: boolean) =>
  ({ role: "radio", "aria-checked": chosen, "aria-selected": chosen }) as const;
