import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { size, space } from "../metrics";
import { useTheme } from "../theme";
import { Icon } from "./Icon";
import { radioProps } from "./radioProps";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type Props = {
  label: string;
  /** Needed where the label is only a symbol. */
  accessibilityLabel?: string;
  selected: boolean;
  /** The caller changes `selected`. */
  onPress: () => void;
  /** Several chips of the group may be chosen together. */
  multiple?: boolean;
  disabled?: boolean;
  /** Stands before the label, in its colour. */
  glyph?: (color: string) => ReactNode;
  testID?: string;
};

/** One of a few labelled answers in a form. */
export function SelectionChip(props: Props) {
  const { label, selected, onPress, multiple = false, disabled = false, glyph, testID } = props;
  const { colors } = useTheme();
  const tone = selected ? "white" : "brandPrimary";
  return (
    <Touchable
      {...(multiple ? { role: "checkbox", "aria-checked": selected } : radioProps(selected))}
      aria-label={props.accessibilityLabel ?? label}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={{ top: reach, bottom: reach }}
      onPress={onPress}
      testID={testID}
      style={[
        styles.chip,
        {
          borderColor: colors.border,
          backgroundColor: selected ? colors.brandGround : colors.brandLight,
        },
      ]}
    >
      {glyph?.(colors[tone])}
      {multiple && selected && <Icon name="check" size={16} color={colors.white} />}
      <Text variant="secondaryStrong" color={tone} style={styles.label}>
        {label}
      </Text>
    </Touchable>
  );
}

const reach = (size.touch - size.chip) / 2;

const styles = StyleSheet.create({
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.line,
    maxWidth: "100%",
    minHeight: size.chip,
    paddingHorizontal: 14,
    paddingVertical: space.line,
    borderRadius: size.chip / 2,
    borderWidth: StyleSheet.hairlineWidth,
  },
  label: { flexShrink: 1 },
});
