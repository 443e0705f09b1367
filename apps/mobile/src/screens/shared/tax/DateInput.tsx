import { self_employed } from "../../../i18n/ru/mode/performer/self_employed";
import { keepMaskCaret } from "../../../platform/window/maskCaret";
import { Input } from "../../../ui/kit/Input";
import { isPastDate, maskDate } from "./passport";

type Props = {
  label: string;
  value: string;
  onChange: (value: string) => void;
  testID: string;
};

/** A day of the past, typed in digits alone. */
export const DateInput = ({ label, value, onChange, testID }: Props) => (
  <Input
    label={label}
    placeholder={self_employed.placeholder_date}
    value={value}
    onChangeText={(text) => {
      keepMaskCaret();
      onChange(maskDate(text));
    }}
    count={{ typed: value.length, of: 10, isRight: isPastDate(value) }}
    keyboardType="number-pad"
    testID={testID}
  />
);
