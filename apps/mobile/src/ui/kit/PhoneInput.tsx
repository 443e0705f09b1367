import type { ComponentProps } from "react";
import { editPhoneDigits, formatPhoneMask } from "#/i18n/phone";
import { keepMaskCaret } from "#/platform/window/maskCaret";
import { Input } from "./Input";

type Props = Omit<ComponentProps<typeof Input>, "value" | "onChangeText"> & {
  /** National ones. */
  digits: string;
  onChange: (digits: string) => void;
};

/** A number under its mask. */
export const PhoneInput = ({ digits, onChange, ...input }: Props) => (
  <Input
    {...input}
    value={formatPhoneMask(digits)}
    onChangeText={(text) => {
      keepMaskCaret();
      onChange(editPhoneDigits(digits, text));
    }}
    keyboardType="phone-pad"
    // A small phone still shows the whole number.
    maxFontSizeMultiplier={1.6}
  />
);
