import { type ReactNode, useState } from "react";
import { type LayoutChangeEvent, StyleSheet, View } from "react-native";
import { common } from "../../i18n/ru/common";
import { size, space } from "../metrics";
import { useTheme } from "../theme";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

const narrowest = 64;

type Props = {
  title: string;
  onBack?: () => void;
  backLabel?: string;
  /** Set on the back text. */
  testID?: string;
  trailing?: ReactNode;
};

/**
 * The header row of an inner screen. Both sides are equally wide, so the title stays centred; only
 * a long one takes the free space beside it.
 */
export function ScreenHeader({ title, onBack, backLabel = common.back, testID, trailing }: Props) {
  const { colors } = useTheme();
  const [backWidth, setBackWidth] = useState(narrowest);
  const [trailingWidth, setTrailingWidth] = useState(narrowest);
  const side = { minWidth: Math.max(narrowest, backWidth, trailingWidth) };

  const back = onBack && (
    <Touchable
      onPress={onBack}
      onLayout={measured(setBackWidth)}
      testID={testID}
      style={styles.back}
    >
      <Text
        variant="body"
        color="brandPrimary"
        numberOfLines={1}
        maxFontSizeMultiplier={largestType}
      >
        {backLabel}
      </Text>
    </Touchable>
  );

  return (
    <View style={[styles.row, { borderBottomColor: colors.border }]}>
      {trailing ? <View style={[styles.start, side]}>{back}</View> : back}
      <Text
        role="heading"
        variant="heading"
        numberOfLines={1}
        maxFontSizeMultiplier={largestType}
        style={styles.title}
      >
        {title}
      </Text>
      {trailing ? (
        <View style={[styles.end, side]}>
          <View onLayout={measured(setTrailingWidth)}>{trailing}</View>
        </View>
      ) : (
        back && <View style={styles.balance} />
      )}
    </View>
  );
}

/** The row has one line, so its type stops growing before it pushes the title out. */
const largestType = 1.4;

const measured = (set: (width: number) => void) => (event: LayoutChangeEvent) =>
  set(event.nativeEvent.layout.width);

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: size.header,
    paddingHorizontal: space.screen,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  back: {
    flexShrink: 0,
    minWidth: narrowest,
    minHeight: size.touch,
    paddingRight: space.item,
    justifyContent: "center",
  },
  title: { flexGrow: 1, flexShrink: 1, textAlign: "center" },
  // Wide enough for a control with words, while a title still has room in large type.
  start: { maxWidth: "38%", alignItems: "flex-start" },
  end: { maxWidth: "38%", alignItems: "flex-end" },
  // Takes what the title leaves; a title that gave up a fraction of its width would end in "…".
  balance: { flexGrow: 1000, maxWidth: narrowest },
});
