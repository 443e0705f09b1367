import { business_customer as texts } from "#/i18n/ru/business_customer";
import { StatusMissing } from "#/screens/shared/identity/StatusMissing";
import { InnerScreen } from "#/ui/kit/InnerScreen";

type Props = { query: { error: unknown }; onRefresh: () => void };

/** Stands in for a screen whose data isn't loaded. */
export const NotLoadedPage = ({ query: { error }, onRefresh }: Props) => (
  <InnerScreen title={texts.title}>
    <StatusMissing
      query={{ error, refetch: async () => onRefresh() }}
      failedText={texts.load_error_hint}
      testID="business-load-error"
    />
  </InnerScreen>
);
