import { InlineNotice } from "#/ui/notices/InlineNotice";

export const BindingError = ({ error }: { error: string | null }) =>
  error === null ? null : <InlineNotice tone="error" title={error} testID="perf-lknpd-error" />;
