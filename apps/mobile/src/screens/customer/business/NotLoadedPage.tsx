import { business_customer as texts } from "../../../i18n/ru/business_customer";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { StatusMissing } from "../../shared/identity/StatusMissing";

type Props = { query: { error: unknown }; onRefresh: () => void };

/** In the place of a screen that can't say anything yet. */
export const NotLoadedPage = ({ query: { error }, onRefresh }: Props) => (
  <InnerScreen title={texts.title}>
    <StatusMissing
      query={{ error, refetch: async () => onRefresh() }}
      failedText={texts.load_error_hint}
      testID="business-load-error"
    />
  </InnerScreen>
);
