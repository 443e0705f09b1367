/*
 * Lays out a scrolling screen from top to bottom: notice, back button, heading block, then the
 * caller's content. The safe area's top inset pads the scroll view itself, while the bottom inset
 * is added to the end padding of the content, so the last child can scroll clear of the screen's
 * lower edge.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { common } from "#/i18n/ru/common";
import { size, space } from "../metrics";
import { useTheme } from "../theme";
import { AppMark } from "./AppMark";
import { FormScrollView } from "./FormScrollView";
import { Icon } from "./Icon";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type Props = {
  title: string;
  subtitle?: string;
  /** Stands above the title. */
  notice?: ReactNode;
  /**
   * Without it there is no back button, and the heading block gets 36 of padding above it instead.
   */
  onBack?: () => void;
  /** Shows the application's mark above the title. */
  isFirst?: boolean;
  children: ReactNode;
};

/** A screen of signing in or first settings: one strong title and one thing to do. */
export function EntryScreen(props: Props) {
  const { title, subtitle, notice, onBack, isFirst = false, children } = props;
  const { colors } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <FormScrollView
      style={{ paddingTop: top }}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + space.screen }]}
    >
      {notice}
      {onBack && (
        <Touchable
          onPress={onBack}
          aria-label={common.back}
          testID="entry-back"
          style={styles.back}
        >
          <Icon name="chevron-left" size={24} color={colors.textPrimary} />
        </Touchable>
      )}
      <View style={[styles.head, onBack && styles.belowBack]}>
        {isFirst && <AppMark />}
        <Text role="heading" variant="hero">
          {title}
        </Text>
        {subtitle !== undefined && <Text color="textSecondary">{subtitle}</Text>}
      </View>
      {children}
    </FormScrollView>
  );
}

/**
 * The negative margin of `back` makes up for the empty space around its icon. With a touch size of
 * 44, for example, the icon of 24 has 10 free on each side, so moving the button 10 to the left
 * lines the icon up with the title. `belowBack` must follow `head` in the style list to cancel its
 * top padding.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: space.screen, paddingTop: space.item, gap: space.block },
  head: { paddingTop: 36, paddingBottom: space.row, gap: space.line },
  back: {
    width: size.touch,
    height: size.touch,
    marginLeft: -10,
    justifyContent: "center",
    alignItems: "center",
  },
  belowBack: { paddingTop: 0 },
});
