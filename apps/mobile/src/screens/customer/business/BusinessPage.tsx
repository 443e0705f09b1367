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
  /** What went wrong with the last thing that was done: in sight wherever the screen is scrolled to. */
  error?: string | undefined;
  bar?: ReactNode;
  children: ReactNode;
};

export const BusinessPage = ({ reveal, title, head, onBack, error, bar, children }: Props) => (
  <InnerScreen title={title} onBack={onBack}>
    <ScreenScroll
      reveal={reveal}
      head={
        // Whoever has changed it stands at the end of the page.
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
