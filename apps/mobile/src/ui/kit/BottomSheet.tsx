import { type ReactNode, type RefObject, useEffect, useRef } from "react";
import {
  Animated,
  ScrollView,
  StatusBar,
  StyleSheet,
  useWindowDimensions,
  View,
} from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { system } from "#/platform/system/system";
import { useFocusScope } from "#/platform/window/focusScope";
import { KeyboardFollower } from "#/platform/window/keyboard";
import { radius, space } from "../metrics";
import { setNavigationBarColor } from "../systemBars";
import { useTheme } from "../theme";
import { Backdrop } from "./Backdrop";
import { dimmedHex, sheetLayout } from "./sheetLayout";
import { useBackKey } from "./useBackKey";
import { useEntrance } from "./useEntrance";

type Props = {
  visible: boolean;
  /** The user asks to close; the caller then turns `visible` off. */
  onClose: () => void;
  /** Off while closing would lose something, as during a submit. */
  dismissible?: boolean;
  closeAccessibilityLabel?: string;
  /** Gives the view that scrolls the content. */
  scrollRef?: RefObject<ScrollView | null>;
  testID?: string;
  children: ReactNode;
};

/** A panel that rises from the bottom edge over the whole area of its parent. */
export function BottomSheet({ visible, ...rest }: Props) {
  return visible ? <OpenSheet {...rest} /> : null;
}

function OpenSheet({
  onClose,
  dismissible = true,
  closeAccessibilityLabel,
  scrollRef,
  testID,
  children,
}: Omit<Props, "visible">) {
  const { colors, scheme } = useTheme();
  const { height: windowHeight } = useWindowDimensions();
  const { top: topInset, bottom: bottomInset } = useSafeAreaInsets();
  const entrance = useEntrance();
  const layer = useRef<View>(null);
  const panel = useRef<View>(null);
  useFocusScope(panel, layer);

  useBackKey(() => {
    if (dismissible) onClose();
  });

  useEffect(() => {
    const light = scheme === "light";
    setNavigationBarColor(colors.card, light);
    return () => setNavigationBarColor(colors.surface, light);
  }, [colors, scheme]);

  const rise = entrance.interpolate({ inputRange: [0, 1], outputRange: [40, 0] });
  return (
    <View ref={layer} accessibilityViewIsModal style={styles.overlay} testID={testID}>
      {system.os === "android" && (
        <StatusBar backgroundColor={dimmedHex(colors.surface)} barStyle="light-content" />
      )}
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: entrance }]}>
        <Backdrop label={closeAccessibilityLabel} onPress={dismissible ? onClose : undefined} />
      </Animated.View>
      <Animated.View style={[styles.fitting, { transform: [{ translateY: rise }] }]}>
        <View ref={panel} role="dialog" aria-modal style={styles.panel}>
          <KeyboardFollower
            layout={(keyboard, progress) => {
              "worklet";
              return sheetLayout(keyboard, progress, { windowHeight, topInset, bottomInset });
            }}
            style={[styles.sheet, { backgroundColor: colors.card, borderColor: colors.border }]}
          >
            <ScrollView
              ref={scrollRef}
              keyboardShouldPersistTaps="handled"
              alwaysBounceVertical={false}
              style={styles.scroll}
              contentContainerStyle={styles.content}
            >
              {children}
            </ScrollView>
          </KeyboardFollower>
        </View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, zIndex: 10, justifyContent: "flex-end" },
  fitting: { flexShrink: 1 },
  panel: { flexShrink: 1, outlineStyle: "solid", outlineWidth: 0 },
  sheet: {
    flexShrink: 1,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    overflow: "hidden",
  },
  // The scroll view is a little higher than its content, or it would cut the last focus ring off.
  scroll: { flexGrow: 0, flexShrink: 1, marginBottom: -4 },
  content: { paddingTop: space.card, paddingHorizontal: space.card, paddingBottom: 4 },
});
