import { type ReactNode, type Ref, useImperativeHandle, useRef } from "react";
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
import { BringBack } from "./InPlace";
import { PageMoves, useTakesTapsAtRest } from "./useTakesTaps";

/** Scrolls until the given view is at the top. */
export type Reveal = (place: View) => void;

type Props = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  reveal?: Ref<Reveal>;
  /** The main buttons; they stay below what scrolls. */
  bar?: ReactNode;
  /** The first thing on the screen, as wide as it: a `StateHead`. It scrolls with the content. */
  head?: ReactNode;
  /** Stays above the scrolling content. In a low window it scrolls with the content. */
  pinned?: ReactNode;
};

/** In points at normal type size. Even a small phone is higher. */
const LOWEST = 480;

/** A screen's scrolling content, with the usual margins and clear of the phone's lower edge. */
export function ScreenScroll(props: Props) {
  const { ref, reveal, bar, head, pinned, contentContainerStyle, children, ...rest } = props;
  const { bottom } = useSafeAreaInsets();
  const { height, fontScale } = useWindowDimensions();
  const isLow = height / fontScale < LOWEST;
  const content = StyleSheet.flatten<ViewStyle>([
    styles.content,
    { paddingBottom: space.screen + (bar ? 0 : bottom) },
    head ? styles.headed : undefined,
    contentContainerStyle,
  ]);
  const { atRest, onMove } = useTakesTapsAtRest();
  const page = useRef<View>(null);
  const frame = useRef<View>(null);
  const scroll = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => scroll.current as ScrollView, []);
  const scrollTo = (place: View, above = space.item) =>
    place.measureInWindow((_x, placeTop) =>
      page.current?.measureInWindow((_left, top) =>
        scroll.current?.scrollTo({ y: Math.max(0, placeTop - top - above), animated: true }),
      ),
    );
  useImperativeHandle(reveal, () => scrollTo);
  const bringBack = (place: View, isNext = false) =>
    frame.current?.measureInWindow((_left, top, _width, height) =>
      place.measureInWindow((_x, placeTop, _placeWidth, placeHeight) => {
        // Of a view that is higher than the window, the beginning is shown.
        const lowest = Math.max(space.item, height - placeHeight - space.item);
        if (placeTop < top) scrollTo(place);
        else if (isNext && placeTop - top > lowest) scrollTo(place, lowest);
      }),
    );
  return (
    <>
      {!isLow && pinned}
      <View ref={frame} style={styles.frame}>
        <FormScrollView {...rest} ref={scroll} contentContainerStyle={styles.whole}>
          <View ref={page} {...atRest} style={[styles.whole, content]}>
            {isLow && pinned ? (
              <View
                style={[styles.wide, { marginTop: -Number(content.paddingTop ?? space.screen) }]}
              >
                {pinned}
              </View>
            ) : null}
            <PageMoves value={onMove}>
              <BringBack value={bringBack}>
                {head ? <View style={styles.wide}>{head}</View> : null}
                {children}
              </BringBack>
            </PageMoves>
          </View>
        </FormScrollView>
      </View>
      {bar ? <BottomBar>{bar}</BottomBar> : null}
    </>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  whole: { flexGrow: 1 },
  content: { padding: space.screen, gap: space.block },
  headed: { paddingTop: 0 },
  wide: { marginHorizontal: -space.screen },
});
