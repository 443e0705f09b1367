import { Modal } from "react-native";
import type { ModalLayerProps } from "./modalLayer.types";

/** Covers the whole window while mounted, above every screen and bar. */
export const ModalLayer = ({ onBack, children }: ModalLayerProps) => (
  <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={onBack}>
    {children}
  </Modal>
);
