import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { common } from "#/i18n/ru/common";
import { size, space } from "../metrics";
import { type ColorToken, useTheme } from "../theme";
import { Icon } from "./Icon";
import { Text } from "./Text";
import { Touchable } from "./Touchable";
import { useIsNarrow } from "./useIsNarrow";

type Props = {
  title: string;
  /** A few words under the title. */
  subtitle?: { text: string; color: ColorToken };
  onBack?: () => void;
  /** Words beside the arrow, where leaving does more than go back. */
  backLabel?: string;
  /** Marks the back button. */
  testID?: string;
  trailing?: ReactNode;
};

/** The header row of an inner screen. */
export function ScreenHeader(props: Props) {
  const { title, subtitle, onBack, backLabel, testID, trailing } = props;
  const { colors } = useTheme();
  const { width, fontScale } = useWindowDimensions();
  const isNarrow = useIsNarrow();
  // On a narrow phone the title needs the room more than `backLabel`.
  const isLabelled = backLabel !== undefined && width / Math.min(fontScale, largestType) >= 360;
  return (
    <View style={[styles.row, { borderBottomColor: colors.border }]}>
      {onBack && (
        <Touchable
          onPress={onBack}
          aria-label={backLabel ?? common.back}
          testID={testID}
          style={[styles.back, isLabelled ? styles.labelled : styles.arrow]}
        >
          <Icon
            name="chevron-left"
            size={24}
            color={isLabelled ? colors.brandText : colors.textPrimary}
          />
          {isLabelled && (
            <Text color="brandPrimary" numberOfLines={1} maxFontSizeMultiplier={largestType}>
              {backLabel}
            </Text>
          )}
        </Touchable>
      )}
      <View style={styles.title}>
        <Text
          role="heading"
          variant="heading"
          numberOfLines={isNarrow ? 2 : 1}
          maxFontSizeMultiplier={largestType}
        >
          {title}
        </Text>
        {subtitle && (
          <Text
            variant="label"
            color={subtitle.color}
            numberOfLines={1}
            maxFontSizeMultiplier={largestType}
          >
            {subtitle.text}
          </Text>
        )}
      </View>
      {trailing}
    </View>
  );
}

/** In larger type the texts wouldn't fit into the header. */
const largestType = 1.4;

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.header,
    paddingHorizontal: space.screen,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  // The arrow's own edge lines up with the screen's content.
  back: {
    flexShrink: 0,
    flexDirection: "row",
    alignItems: "center",
    minHeight: size.touch,
    marginLeft: -10,
  },
  arrow: { width: size.touch, justifyContent: "center", marginRight: -space.item },
  // Without this space the back button's words and the title would read as one phrase.
  labelled: { marginRight: space.item },
  title: { flex: 1 },
});
