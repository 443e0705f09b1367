import { StyleSheet } from "react-native";
import Svg, { Path, Rect } from "react-native-svg";
import type { Size } from "#/platform/camera/imageCrop.types";
import type { Frame } from "./frames";

/** Darkens everything but the frame. */
export function FrameMask({ frame, screen }: { frame: Frame; screen: Size }) {
  const { x, y, w, h, r } = frame;
  const { width, height } = screen;
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  const hole = [
    `M${x + r} ${y}h${w - 2 * r}${corner(r, r)}`,
    `v${h - 2 * r}${corner(-r, r)}`,
    `h${2 * r - w}${corner(-r, -r)}`,
    `v${2 * r - h}${corner(r, -r)}z`,
  ].join("");
  return (
    <Svg width={width} height={height} style={[StyleSheet.absoluteFill, { pointerEvents: "none" }]}>
      <Path
        d={`M0 0h${width}v${height}h${-width}z${hole}`}
        fill="rgba(0,0,0,0.62)"
        fillRule="evenodd"
      />
      <Rect x={x} y={y} width={w} height={h} rx={r} fill="none" stroke="#FFFFFF" strokeWidth={3} />
    </Svg>
  );
}
