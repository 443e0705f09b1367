import { keepMaskCaret } from "#/platform/window/maskCaret";
import { Input } from "../kit/Input";
import { maskDate } from "./typed";

type Props = {
  label: string;
  placeholder: string;
  value: string;
  /** The whole day is there, and it can be one. */
  isRight: boolean;
  editable?: boolean;
  onChange: (value: string) => void;
  testID?: string;
};

/** A day, typed in digits alone. */
export const DateInput = ({ value, isRight, editable = true, onChange, ...rest }: Props) => (
  <Input
    {...rest}
    value={value}
    editable={editable}
    // A day that is there and can't be one holds the form up.
    error={value.length === 10 && !isRight ? "" : null}
    onChangeText={(text) => {
      keepMaskCaret();
      onChange(maskDate(text));
    }}
    {...(editable && { count: { typed: value.length, of: 10, isRight } })}
    keyboardType="number-pad"
  />
);
