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

/** Scrolls to a place of the content, wherever it is. */
export type Reveal = (place: View) => void;

type Props = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  reveal?: Ref<Reveal>;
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
        // What is higher than the window shows its beginning.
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
