import { useEffect } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { FullWindowOverlay } from "react-native-screens";
import type { ModalLayerProps } from "./modalLayer.types";

/**
 * A system modal wouldn't appear above a screen that is itself presented as one, such as the
 * camera. This overlay stands in the window itself.
 */
export function ModalLayer({ children }: ModalLayerProps) {
  useEffect(() => Keyboard.dismiss(), []);
  return (
    <FullWindowOverlay>
      <View style={StyleSheet.absoluteFill}>{children}</View>
    </FullWindowOverlay>
  );
}
