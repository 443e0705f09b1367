import type { ReactNode, Ref } from "react";
import {
  type ScrollView,
  type ScrollViewProps,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { space } from "../metrics";
import { BottomBar } from "./BottomBar";
import { FormScrollView } from "./FormScrollView";

type Props = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** The main buttons; they stay below what scrolls. */
  bar?: ReactNode;
  /** What the screen begins with, from side to side: a `StateHead`. It scrolls along. */
  head?: ReactNode;
  /** Stays above what scrolls, and scrolls along where it would leave too little room. */
  pinned?: ReactNode;
};

/** In points of ordinary type: less than a small phone has. */
const LOWEST = 480;

/** A screen's content in one column, with the margins of every screen and clear of its lower edge. */
export function ScreenScroll(props: Props) {
  const { bar, head, pinned, contentContainerStyle, children, ...rest } = props;
  const { bottom } = useSafeAreaInsets();
  const { height, fontScale } = useWindowDimensions();
  const isLow = height / fontScale < LOWEST;
  const content = StyleSheet.flatten<ViewStyle>([
    styles.content,
    { paddingBottom: space.screen + (bar ? 0 : bottom) },
    head ? styles.headed : undefined,
    contentContainerStyle,
  ]);
  return (
    <>
      {!isLow && pinned}
      <FormScrollView {...rest} contentContainerStyle={content}>
        {isLow && pinned ? (
          <View style={[styles.wide, { marginTop: -Number(content.paddingTop ?? space.screen) }]}>
            {pinned}
          </View>
        ) : null}
        {head ? <View style={styles.wide}>{head}</View> : null}
        {children}
      </FormScrollView>
      {bar ? <BottomBar>{bar}</BottomBar> : null}
    </>
  );
}

const styles = StyleSheet.create({
  content: { padding: space.screen, gap: space.block },
  headed: { paddingTop: 0 },
  wide: { marginHorizontal: -space.screen },
});
