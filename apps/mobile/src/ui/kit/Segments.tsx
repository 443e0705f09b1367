import { StyleSheet, View } from "react-native";
import { radius, size } from "../metrics";
import { useTheme } from "../theme";
import { radioProps } from "./radioProps";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type Props<Key extends string> = {
  /** What is chosen here, for screen readers. */
  label: string;
  options: readonly { key: Key; label: string }[];
  value: Key;
  onChange: (key: Key) => void;
  /** An option's test identifier is this one with "-" and its key. */
  testPrefix: string;
};

/** One of two or three choices that are always in sight. */
export function Segments<Key extends string>(props: Props<Key>) {
  const { label, options, value, onChange, testPrefix } = props;
  const { colors } = useTheme();
  return (
    <View
      role="radiogroup"
      aria-label={label}
      style={[styles.row, { backgroundColor: colors.formSection }]}
    >
      {options.map(({ key, label }) => {
        const isChosen = key === value;
        return (
          <Touchable
            key={key}
            {...radioProps(isChosen)}
            onPress={() => onChange(key)}
            testID={`${testPrefix}-${key}`}
            style={[styles.segment, isChosen && { backgroundColor: colors.brandGround }]}
          >
            <Text
              variant="secondaryStrong"
              numberOfLines={1}
              color={isChosen ? "white" : "textPrimary"}
            >
              {label}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", padding: 3, borderRadius: radius.control },
  segment: {
    flexGrow: 1,
    minHeight: size.touch,
    paddingHorizontal: 10,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.control - 3,
  },
});
