import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import Svg, { Circle, LinearGradient, Path, Stop } from "react-native-svg";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { type PaymentSystem, paymentSystemOf } from "./savedCard";

type Props = { brand: string | null; height?: number };

/** The logo of the card's payment system, in its own colours. */
export function PaymentSystemLogo({ brand, height = 26 }: Props) {
  const { scheme, colors } = useTheme();
  const system = paymentSystemOf(brand);
  if (!system) return <View />;
  const { ratio, viewBox, drawing } = LOGOS[system];
  // The logos' dark letters need a light ground.
  const ground = scheme === "dark" && [styles.ground, { backgroundColor: colors.white }];
  return (
    <View style={ground} accessible role="img" aria-label={system}>
      <Svg width={height * ratio} height={height} viewBox={viewBox}>
        {drawing}
      </Svg>
    </View>
  );
}

type Logo = { ratio: number; viewBox: string; drawing: ReactNode };

const LOGOS: Record<PaymentSystem, Logo> = {
  visa: {
    ratio: 3.0863434707925013,
    viewBox: "0 8.112 24 7.776",
    drawing: (
      <Path
        fill="#1A1F71"
        d="M9.112 8.262L5.97 15.758H3.92L2.374 9.775c-.094-.368-.175-.503-.461-.658C1.447 8.864.677 8.627 0 8.479l.046-.217h3.3a.904.904 0 01.894.764l.817 4.338 2.018-5.102zm8.033 5.049c.008-1.979-2.736-2.088-2.717-2.972.006-.269.262-.555.822-.628a3.66 3.66 0 011.913.336l.34-1.59a5.207 5.207 0 00-1.814-.333c-1.917 0-3.266 1.02-3.278 2.479-.012 1.079.963 1.68 1.698 2.04.756.367 1.01.603 1.006.931-.005.504-.602.725-1.16.734-.975.015-1.54-.263-1.992-.473l-.351 1.642c.453.208 1.289.39 2.156.398 2.037 0 3.37-1.006 3.377-2.564m5.061 2.447H24l-1.565-7.496h-1.656a.883.883 0 00-.826.55l-2.909 6.946h2.036l.405-1.12h2.488zm-2.163-2.656l1.02-2.815.588 2.815zm-8.16-4.84l-1.603 7.496H8.34l1.605-7.496z"
      />
    ),
  },
  mastercard: {
    ratio: 1.4111111111111112,
    viewBox: "0 0 127 90",
    drawing: (
      <>
        <Circle cx={39.25} cy={45} r={39.25} fill="#EB001B" />
        <Circle cx={87.75} cy={45} r={39.25} fill="#F79E1B" />
        <Path fill="#FF5F00" d="M63.5 14.14a39.25 39.25 0 0 1 0 61.72a39.25 39.25 0 0 1 0-61.72z" />
      </>
    ),
  },
  mir: {
    ratio: 3.5272727272727273,
    viewBox: "0 0 388 110",
    drawing: (
      <>
        <LinearGradient id="mir-sky" x1="0" x2="1" y1="0" y2="0">
          <Stop offset="0" stopColor="#1F5CD7" />
          <Stop offset="1" stopColor="#02AEFF" />
        </LinearGradient>
        <Path
          fill="#0F754E"
          d="M0 110V0h32c8 0 13 3 16 11l12 38 12-38c3-8 8-11 16-11h32v110H88V42L72 95c-2 6-5 8-12 8s-10-2-12-8L32 42v68zM138 110V0h32v64l34-55c3-6 8-9 15-9h29v110h-32V46l-34 55c-3 6-8 9-15 9zM266 110V50h119c-5 17-21 29-40 29h-47v31z"
        />
        <Path
          fill="url(#mir-sky)"
          d="M264 0h81c24 0 43 18 43 41 0 2 0 3-.4 5h-79c-21 0-38-14-43-33z"
        />
      </>
    ),
  },
};

const styles = StyleSheet.create({
  ground: { padding: 4, borderRadius: radius.badge },
});
