import { type ReactNode, useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { doubleTapped, type Point, whole, type Zoom, zoomed } from "./zoom";

// The phone's gesture library would cost the browser a megabyte.

/** Also listens to a mouse: its wheel enlarges, too. */
export function Zoomable({ children }: { children: ReactNode }) {
  const box = useRef<View>(null);
  const content = useRef<View>(null);
  useEffect(() => {
    // In the browser a view's reference is its element.
    const elements = [box.current, content.current] as unknown as [HTMLElement, HTMLElement];
    return followPointers(...elements);
  }, []);
  return (
    <View ref={box} style={styles.whole}>
      <View ref={content} style={styles.whole}>
        {children}
      </View>
    </View>
  );
}

function followPointers(box: HTMLElement, content: HTMLElement): () => void {
  const fingers = new Map<number, Point>();
  let zoom = whole;
  let start = { zoom, middle: { x: 0, y: 0 }, spread: 1 };

  const draw = (next: Zoom, duration = 0) => {
    zoom = next;
    content.style.transition = `transform ${duration}ms`;
    content.style.transform = `translate(${next.x}px, ${next.y}px) scale(${next.scale})`;
  };
  const size = () => ({ width: box.clientWidth, height: box.clientHeight });
  const placeOf = ({ clientX, clientY }: MouseEvent): Point => {
    const { left, top } = box.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  };
  /**
   * The middle between the fingers and their distance. One finger moves the picture and doesn't
   * enlarge it.
   */
  const hand = () => {
    const [one = { x: 0, y: 0 }, two = one] = fingers.values();
    const middle = { x: (one.x + two.x) / 2, y: (one.y + two.y) / 2 };
    return { middle, spread: Math.hypot(one.x - two.x, one.y - two.y) || 1 };
  };
  const begin = () => {
    start = { zoom, ...hand() };
  };

  const put = (event: PointerEvent) => {
    box.setPointerCapture(event.pointerId);
    fingers.set(event.pointerId, placeOf(event));
    begin();
  };
  const move = (event: PointerEvent) => {
    if (!fingers.has(event.pointerId)) return;
    fingers.set(event.pointerId, placeOf(event));
    const { middle, spread } = hand();
    const scale = (start.zoom.scale * spread) / start.spread;
    draw(zoomed(start.zoom, scale, start.middle, middle, size()));
  };
  const lift = (event: PointerEvent) => {
    fingers.delete(event.pointerId);
    begin();
  };
  const doubleClick = (event: MouseEvent) => draw(doubleTapped(zoom, placeOf(event), size()), 300);
  const wheel = (event: WheelEvent) => {
    event.preventDefault();
    const at = placeOf(event);
    draw(zoomed(zoom, zoom.scale * 2 ** (-event.deltaY / 300), at, at, size()));
  };

  box.style.touchAction = "none";
  box.addEventListener("pointerdown", put);
  box.addEventListener("pointermove", move);
  box.addEventListener("pointerup", lift);
  box.addEventListener("pointercancel", lift);
  box.addEventListener("dblclick", doubleClick);
  box.addEventListener("wheel", wheel, { passive: false });
  return () => {
    box.removeEventListener("pointerdown", put);
    box.removeEventListener("pointermove", move);
    box.removeEventListener("pointerup", lift);
    box.removeEventListener("pointercancel", lift);
    box.removeEventListener("dblclick", doubleClick);
    box.removeEventListener("wheel", wheel);
  };
}

const styles = StyleSheet.create({ whole: { flex: 1, overflow: "hidden" } });
