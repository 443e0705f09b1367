import { keepMaskCaret } from "#/platform/window/maskCaret";
import { Input } from "../kit/Input";
import { maskDate } from "./typed";

type Props = {
  label: string;
  placeholder: string;
  value: string;
  /** The date is complete and allowed here. */
  isRight: boolean;
  editable?: boolean;
  onChange: (value: string) => void;
  testID?: string;
};

/** A field for a date. The user types only digits, the dots come by themselves. */
export const DateInput = ({ value, isRight, editable = true, onChange, ...rest }: Props) => (
  <Input
    {...rest}
    value={value}
    editable={editable}
    // A complete date that isn't allowed turns the border red.
    error={value.length === 10 && !isRight ? "" : null}
    onChangeText={(text) => {
      keepMaskCaret();
      onChange(maskDate(text));
    }}
    {...(editable && { count: { typed: value.length, of: 10, isRight } })}
    keyboardType="number-pad"
  />
);
