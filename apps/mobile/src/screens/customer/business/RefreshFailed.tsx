import { business_customer as texts } from "#/i18n/ru/business_customer";
import { InlineNotice } from "#/ui/notices/InlineNotice";

export type ReadState = { isError: boolean; isFetching: boolean };

type Props = {
  queries: readonly ReadState[];
  text: string;
  onRefresh: () => void;
};

/** Tells that the screen's data couldn't be read again and may be out of date. */
export const RefreshFailed = ({ queries, text, onRefresh }: Props) =>
  queries.some(({ isError }) => isError) && (
    <InlineNotice
      title={texts.refresh_error_title}
      body={text}
      actionLabel={texts.refresh}
      onAction={onRefresh}
      loading={queries.some(({ isFetching }) => isFetching)}
      testID="business-refresh-error"
    />
  );
