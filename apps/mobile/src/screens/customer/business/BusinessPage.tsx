import type { ComponentProps, ReactNode, Ref } from "react";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { InPlace } from "#/ui/kit/InPlace";
import { type Reveal, ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { InlineNotice } from "#/ui/notices/InlineNotice";

type Props = {
  reveal?: Ref<Reveal>;
  title: string;
  head: ComponentProps<typeof StateHead>;
  onBack?: () => void;
  /** The last action's failure. It stands in the bar, where it is always in sight. */
  error?: string | undefined;
  bar?: ReactNode;
  children: ReactNode;
};

export const BusinessPage = ({ reveal, title, head, onBack, error, bar, children }: Props) => (
  <InnerScreen title={title} onBack={onBack}>
    <ScreenScroll
      reveal={reveal}
      head={
        // Scrolls up when the state changes: the button that changed it is at the page's end.
        <InPlace stage={head.title}>
          <StateHead {...head} />
        </InPlace>
      }
      bar={
        (error || bar) && (
          <>
            {error && <InlineNotice tone="error" title={texts.action_error_title} body={error} />}
            {bar}
          </>
        )
      }
    >
      {children}
    </ScreenScroll>
  </InnerScreen>
);
