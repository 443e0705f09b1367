import type { ReactNode } from "react";

export type ModalLayerProps = {
  /** The back key belongs to the uppermost layer, whatever lies below. */
  onBack: () => void;
  children: ReactNode;
};
