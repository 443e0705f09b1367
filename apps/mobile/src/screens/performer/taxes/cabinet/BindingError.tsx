import { InlineNotice } from "../../../../ui/notices/InlineNotice";
import type { Binding } from "./useBinding";

export const BindingError = ({ binding: { error } }: { binding: Binding }) =>
  error === null ? null : <InlineNotice tone="error" title={error} testID="perf-lknpd-error" />;
