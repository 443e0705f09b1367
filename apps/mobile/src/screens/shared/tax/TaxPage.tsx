import type { ReactNode } from "react";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { useBackKey } from "../../../ui/kit/useBackKey";

type Props = {
  title: string;
  /** Leaves the screen when absent. */
  onBack?: (() => void) | undefined;
  children: ReactNode;
};

/** A page within a screen: the phone's own back key goes where its arrow leads. */
export const TaxPage = ({ title, onBack, children }: Props) => (
  <InnerScreen title={title} {...(onBack && { onBack })}>
    {children}
    {onBack && <BackKey onPress={onBack} />}
  </InnerScreen>
);

function BackKey({ onPress }: { onPress: () => void }) {
  useBackKey(onPress);
  return null;
}
