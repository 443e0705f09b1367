import { useEffect, useEffectEvent } from "react";
import { createPortal } from "react-dom";
import { StyleSheet, View } from "react-native";
import { onBackKey } from "./backKey";
import type { ModalLayerProps } from "./modalLayer.types";

export function ModalLayer({ onBack, children }: ModalLayerProps) {
  const back = useEffectEvent(onBack);
  useEffect(
    () =>
      onBackKey(() => {
        back();
        return true;
      }),
    [],
  );
  return createPortal(<View style={StyleSheet.absoluteFill}>{children}</View>, document.body);
}
