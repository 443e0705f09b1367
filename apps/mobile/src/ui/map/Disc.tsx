import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { radius } from "../metrics";

type Props = {
  size: number;
  color: string;
  /** The ring that sets the disc off from the map. */
  ring?: string;
  opacity?: number;
  children?: ReactNode;
};

/** The round body of a pin. */
export function Disc({ size, color, ring = "#FFFFFF", opacity = 1, children }: Props) {
  const look = { width: size, height: size, backgroundColor: color, borderColor: ring, opacity };
  return <View style={[styles.disc, look]}>{children}</View>;
}

const styles = StyleSheet.create({
  disc: {
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.full,
    borderWidth: 2,
  },
});
