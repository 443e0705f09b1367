import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import { StyleSheet, Text, View } from "react-native";
import { inkOn } from "../contrast";
import { radius } from "../metrics";
import type { ColorTokens } from "../theme";
import { Disc } from "./Disc";
import { routeOperationColor } from "./routeOperationColor";

type Props = {
  /** The point's number in the route, from 1. */
  seq: number;
  operation: RoutePointOperation;
  colors: ColorTokens;
  size?: number;
  muted?: boolean;
};

export function RoutePointPin({ seq, operation, colors, size = 32, muted = false }: Props) {
  const fontSize = Math.round(size * (seq >= 10 ? 0.42 : 0.52));
  const side = size + 2;
  const ground = routeOperationColor(operation, colors);
  // A muted pin is almost as pale (or dark) as a card, so it takes the cards' text colour.
  const color = muted ? colors.textPrimary : inkOn(ground);
  return (
    <View style={[styles.pin, { width: side, height: side }]}>
      <View style={[styles.ground, { width: size, height: size, backgroundColor: colors.card }]}>
        <Disc size={size} color={ground} ring={colors.card} opacity={muted ? 0.45 : 1} />
      </View>
      <Text allowFontScaling={false} style={[styles.seq, { fontSize, lineHeight: side, color }]}>
        {seq}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pin: { alignItems: "center", justifyContent: "center" },
  ground: { borderRadius: radius.full },
  seq: {
    position: "absolute",
    left: 0,
    right: 0,
    textAlign: "center",
    fontWeight: "600",
  },
});
