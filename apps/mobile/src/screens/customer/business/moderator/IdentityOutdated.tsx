import { business_customer } from "#/i18n/ru/business_customer";
import { business_identity as texts } from "#/i18n/ru/business_identity";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import type { ReadState } from "../RefreshFailed";

export type IdentityQuery = ReadState & { refetch: () => Promise<unknown> };

/** Tells that the application couldn't be read again: it may be decided by now. */
export const IdentityOutdated = ({ query }: { query: IdentityQuery }) =>
  query.isError && (
    <InlineNotice
      tone="error"
      title={business_customer.load_error_title}
      body={texts.load_error}
      actionLabel={texts.refresh}
      onAction={() => void query.refetch()}
      loading={query.isFetching}
    />
  );
