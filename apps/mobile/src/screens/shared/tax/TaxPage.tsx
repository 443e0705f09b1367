import type { ReactNode } from "react";
import { BackKey } from "#/ui/kit/BackKey";
import { InnerScreen } from "#/ui/kit/InnerScreen";

type Props = {
  title: string;
  /** Without it, going back leaves the screen. */
  onBack?: (() => void) | undefined;
  children: ReactNode;
};

/** One of several pages within a screen. */
export const TaxPage = ({ title, onBack, children }: Props) => (
  <InnerScreen title={title} {...(onBack && { onBack })}>
    {children}
    {onBack && <BackKey onPress={onBack} />}
  </InnerScreen>
);
