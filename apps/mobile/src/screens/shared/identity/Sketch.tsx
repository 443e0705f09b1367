import type { ReactNode } from "react";
import Svg, { Ellipse, G, Path, Rect } from "react-native-svg";
import { useTheme } from "#/ui/theme";

type What = "passport" | "registration" | "selfie" | "portrait";

/** The part of the drawing without the space around it. */
const bounds: Record<What, string> = {
  passport: "10 8 44 64",
  registration: "10 8 44 64",
  selfie: "-6 16 84 56",
  portrait: "8 9 48 64",
};

type Props = {
  of: What;
  /** Draws without the space around. */
  isTight?: boolean;
};

/** A drawing of what has to be photographed. */
export function Sketch({ of, isTight = false }: Props) {
  return (
    <Svg width="100%" height="100%" viewBox={isTight ? bounds[of] : "0 0 64 80"} aria-hidden>
      {drawings[of]}
    </Svg>
  );
}

function Page({ x, y, w, h, children }: Box & { children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <G stroke={colors.brandAccent} strokeWidth={1.4}>
      <Rect x={x} y={y} width={w} height={h} rx={3} fill={colors.card} />
      <Path d={`M${x} ${y + h / 2}h${w}`} />
      <G stroke="none" fill={colors.brandAccent} fillOpacity={0.35}>
        {children}
      </G>
    </G>
  );
}

type Box = { x: number; y: number; w: number; h: number };

type LinesProps = { x: number; y: number; widths: number[]; step?: number };

/** Lines that stand for text. */
function Lines({ x, y, widths, step = 7 }: LinesProps) {
  const { colors } = useTheme();
  return (
    <Path
      d={widths.map((width, at) => `M${x} ${y + at * step}h${width}`).join("")}
      stroke={colors.brandAccent}
      strokeOpacity={0.35}
      strokeWidth={step * 0.37}
      strokeLinecap="round"
    />
  );
}

function Person({ x, y, scale }: { x: number; y: number; scale: number }) {
  const { colors } = useTheme();
  return (
    <G transform={`translate(${x} ${y}) scale(${scale})`}>
      <Path d="M12 100Q14 74 38 70H62Q86 74 88 100Z" fill={colors.brandAccent} />
      <Path d="M41 56H59V72Q50 80 41 72Z" fill="#D9A07F" />
      <Ellipse cx={50} cy={42} rx={18.5} ry={22} fill="#EDBB99" />
      <Path
        d="M31 40Q28 15 50 14Q72 15 69 40Q67 28 58 26Q42 29 36 27Q32 32 31 40Z"
        fill="#4A3528"
      />
    </G>
  );
}

function Corners() {
  const { colors } = useTheme();
  return (
    <Path
      d="M12 22V13H21M43 13H52V22M12 60V69H21M43 69H52V60"
      stroke={colors.brandAccent}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
      fill="none"
    />
  );
}

const drawings: Record<What, ReactNode> = {
  passport: (
    <>
      <Page x={12} y={10} w={40} h={60}>
        <Lines x={18} y={17} widths={[28, 22, 26]} />
        <Rect x={16} y={45} width={13} height={17} rx={1.5} />
        <Lines x={33} y={47} widths={[14, 11, 14]} step={5.5} />
      </Page>
      <Person x={14.6} y={45.6} scale={0.16} />
    </>
  ),
  registration: (
    <Page x={12} y={10} w={40} h={60}>
      <Rect x={17} y={15} width={30} height={19} rx={1.5} />
      <Lines x={17} y={46} widths={[30, 24, 28]} />
    </Page>
  ),
  selfie: (
    <>
      <Person x={-7} y={20} scale={0.6} />
      <G transform="rotate(6 48 50)">
        <Page x={38} y={36} w={20} h={28}>
          <Lines x={42} y={40} widths={[12, 9]} step={4.4} />
          <Rect x={41} y={53} width={6} height={8} />
          <Lines x={49} y={54} widths={[6, 5]} step={4} />
        </Page>
      </G>
    </>
  ),
  portrait: (
    <>
      <Person x={7} y={15} scale={0.5} />
      <Corners />
    </>
  ),
};
