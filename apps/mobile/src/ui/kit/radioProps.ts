import { pressKey } from "../../platform/pressKey";

/** Makes a pressable one of several choices, for screen readers and the keyboard. */
export const radioProps = (chosen: boolean, choose: () => void, disabled = false) =>
  ({
    role: "radio",
    "aria-checked": chosen,
    "aria-selected": chosen,
    "aria-disabled": disabled,
    disabled,
    onPress: choose,
    ...(!disabled && pressKey(" ", choose)),
  }) as const;
