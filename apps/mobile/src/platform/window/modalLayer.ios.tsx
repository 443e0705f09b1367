import { useEffect } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { FullWindowOverlay } from "react-native-screens";
import type { ModalLayerProps } from "./modalLayer.types";

/**
 * A modal of the system's own would not appear while a screen is presented as one, as the camera
 * is: the overlay stands in the window itself.
 */
export function ModalLayer({ children }: ModalLayerProps) {
  useEffect(() => Keyboard.dismiss(), []);
  return (
    <FullWindowOverlay>
      <View style={StyleSheet.absoluteFill}>{children}</View>
    </FullWindowOverlay>
  );
}
