import type { ReactNode, Ref } from "react";
import { type ScrollView, type ScrollViewProps, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { space } from "../metrics";
import { BottomBar } from "./BottomBar";
import { FormScrollView } from "./FormScrollView";

type Props = ScrollViewProps & {
  ref?: Ref<ScrollView>;
  /** The main buttons; they stay below what scrolls. */
  bar?: ReactNode;
};

/** A screen's content in one column, with the margins of every screen and clear of its lower edge. */
export function ScreenScroll(props: Props) {
  const { bar, contentContainerStyle, ...rest } = props;
  const { bottom } = useSafeAreaInsets();
  return (
    <>
      <FormScrollView
        {...rest}
        contentContainerStyle={[
          styles.content,
          { paddingBottom: space.screen + (bar ? 0 : bottom) },
          contentContainerStyle,
        ]}
      />
      {bar ? <BottomBar>{bar}</BottomBar> : null}
    </>
  );
}

const styles = StyleSheet.create({ content: { padding: space.screen, gap: space.block } });
