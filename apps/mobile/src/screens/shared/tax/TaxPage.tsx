import type { ReactNode } from "react";
import { BackKey } from "#/ui/kit/BackKey";
import { InnerScreen } from "#/ui/kit/InnerScreen";

type Props = {
  title: string;
  /** Leaves the screen when absent. */
  onBack?: (() => void) | undefined;
  children: ReactNode;
};

/** A page within a screen. */
export const TaxPage = ({ title, onBack, children }: Props) => (
  <InnerScreen title={title} {...(onBack && { onBack })}>
    {children}
    {onBack && <BackKey onPress={onBack} />}
  </InnerScreen>
);
