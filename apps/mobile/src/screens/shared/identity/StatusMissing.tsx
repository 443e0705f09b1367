import { business_customer } from "#/i18n/ru/business_customer";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import type { Reading } from "#/ui/loaded/reading";
import { NoticeState } from "#/ui/notices/NoticeState";

type Props = {
  query: Pick<Reading, "error" | "refetch">;
  failedText?: string;
  testID?: string;
};

/** Takes the place of content that needs the check's status, while it loads or has failed to. */
export const StatusMissing = ({
  query: { error, refetch },
  failedText = identity.status.load_failed,
  testID,
}: Props) =>
  error ? (
    <NoticeState
      icon="alert-triangle"
      title={business_customer.load_error_title}
      body={failedText}
      ctaLabel={business_customer.refresh}
      onCta={() => void refetch()}
      testID={testID}
    />
  ) : (
    <LoadingIndicator fullScreen />
  );
