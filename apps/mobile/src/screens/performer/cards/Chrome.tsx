import type { ReactNode } from "react";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";

type Props = {
  title: string;
  /** Goes back when absent. */
  onBack?: () => void;
  /** The task's state, across the whole width. */
  head?: ReactNode;
  /** Stays under the header: who the task is for, what waits to be sent. */
  pinned?: ReactNode;
  /** The main button, within a thumb's reach below what scrolls. */
  bar?: ReactNode;
  children: ReactNode;
};

/** The frame of the screens on which a performer carries out a task. */
export const Chrome = ({ title, onBack, head, pinned, bar, children }: Props) => (
  <InnerScreen title={title} onBack={onBack}>
    <ScreenScroll bar={bar} head={head} pinned={pinned}>
      {children}
    </ScreenScroll>
  </InnerScreen>
);
