import type { ReactNode, Ref } from "react";
import type { ScrollView } from "react-native";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { ScreenScroll } from "../../../ui/kit/ScreenScroll";

type Props = {
  title: string;
  /** Goes back when absent. */
  onBack?: () => void;
  /** Stays under the header: who the task is for, what waits to be sent. */
  pinned?: ReactNode;
  /** The main button, within a thumb's reach below what scrolls. */
  bar?: ReactNode;
  scrollRef?: Ref<ScrollView>;
  children: ReactNode;
};

/** The frame of the screens on which a performer carries out a task. */
export const Chrome = ({ title, onBack, pinned, bar, scrollRef, children }: Props) => (
  <InnerScreen title={title} onBack={onBack}>
    <ScreenScroll ref={scrollRef} bar={bar} pinned={pinned}>
      {children}
    </ScreenScroll>
  </InnerScreen>
);
