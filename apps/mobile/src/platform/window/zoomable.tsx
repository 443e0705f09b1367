import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Gesture, GestureDetector, GestureHandlerRootView } from "react-native-gesture-handler";
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { type Box, doubleTapped, type Point, whole, zoomed } from "./zoom";

/** Fills its parent; two fingers or a double tap enlarge what lies in it. */
export function Zoomable({ children }: { children: ReactNode }) {
  const box = useSharedValue<Box>({ width: 0, height: 0 });
  const zoom = useSharedValue(whole);
  /** The zoom and the finger's place at the beginning of a gesture. */
  const start = useSharedValue(whole);
  const held = useSharedValue<Point>({ x: 0, y: 0 });

  const pinch = Gesture.Pinch()
    .onStart(({ focalX, focalY }) => {
      start.set(zoom.get());
      held.set({ x: focalX, y: focalY });
    })
    .onUpdate(({ scale, focalX, focalY }) => {
      const from = start.get();
      const to = { x: focalX, y: focalY };
      zoom.set(zoomed(from, from.scale * scale, held.get(), to, box.get()));
    });

  const pan = Gesture.Pan()
    .maxPointers(1)
    .onStart(({ x, y }) => {
      start.set(zoom.get());
      held.set({ x, y });
    })
    .onUpdate(({ x, y }) => {
      const from = start.get();
      zoom.set(zoomed(from, from.scale, held.get(), { x, y }, box.get()));
    });

  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd((at, done) => {
      if (done) zoom.set(withTiming(doubleTapped(zoom.get(), at, box.get())));
    });

  const moved = useAnimatedStyle(() => {
    const { scale, x, y } = zoom.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });

  return (
    // A modal layer stands outside the application's gesture root, so this brings its own.
    <GestureHandlerRootView style={styles.whole}>
      <GestureDetector gesture={Gesture.Race(doubleTap, pinch, pan)}>
        <View
          collapsable={false}
          onLayout={({ nativeEvent: { layout } }) => box.set(layout)}
          style={styles.whole}
        >
          <Animated.View style={[styles.whole, moved]}>{children}</Animated.View>
        </View>
      </GestureDetector>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1, overflow: "hidden" } });
