import type { ReactNode } from "react";

export type ModalLayerProps = {
  /** Called by the back key, which reaches only the uppermost layer. */
  onBack: () => void;
  children: ReactNode;
};
