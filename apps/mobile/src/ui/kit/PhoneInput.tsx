import type { ComponentProps } from "react";
import { editPhoneDigits, formatPhoneMask } from "#/i18n/phone";
import { keepMaskCaret } from "#/platform/window/maskCaret";
import { Input } from "./Input";

type Props = Omit<ComponentProps<typeof Input>, "value" | "onChangeText"> & {
  /** The number's digits without the country code. */
  digits: string;
  onChange: (digits: string) => void;
};

/** A field for a Russian phone number, which it shows as "+7 (912) 345-67-89". */
export const PhoneInput = ({ digits, onChange, ...input }: Props) => (
  <Input
    {...input}
    value={formatPhoneMask(digits)}
    onChangeText={(text) => {
      keepMaskCaret();
      onChange(editPhoneDigits(digits, text));
    }}
    keyboardType="phone-pad"
    // With larger digits the number wouldn't fit into the field on a small phone.
    maxFontSizeMultiplier={1.6}
  />
);
