import { pressKey } from "../../platform/pressKey";
import { Chip } from "./Chip";
import { radioProps } from "./radioProps";

type Props = {
  label: string;
  selected: boolean;
  onPress: () => void;
  /** One of several that may be chosen together. */
  multiple?: boolean;
  disabled?: boolean;
  testID?: string;
};

/** One option of a form's few. Its owner keeps the choice. */
export function SelectionChip({ multiple = false, disabled = false, onPress, ...rest }: Props) {
  const { label, selected } = rest;
  const choice = multiple
    ? ({
        role: "checkbox",
        "aria-checked": selected,
        "aria-disabled": disabled,
        disabled,
        onPress,
        ...(!disabled && pressKey(" ", onPress)),
      } as const)
    : radioProps(selected, onPress, disabled);
  return <Chip {...rest} {...choice} aria-label={label} checkMark={multiple && selected} />;
}
