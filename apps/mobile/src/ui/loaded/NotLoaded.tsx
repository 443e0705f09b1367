import type { ReactElement } from "react";
import { useIsOnline } from "#/base/connectivity";
import { NetworkError } from "#/base/errors";
import { common } from "#/i18n/ru/common";
import { LoadingIndicator } from "../kit/LoadingIndicator";
import { LoadFailed } from "./LoadFailed";
import { isRefused, type Reading } from "./reading";

export type NotLoadedLook = {
  /** Why there is nothing, in place of the general words. */
  failedText?: string;
  /** What stands there without a network. */
  offline?: ReactElement;
  /** Of the button that asks again. */
  retryTestID?: string;
};

type Props = NotLoadedLook & { query: Omit<Reading, "data"> };

/** In the place of a query's data while there is none: on its way, out of reach, refused. */
export function NotLoaded({ query, failedText, offline, retryTestID }: Props) {
  const isOnline = useIsOnline();
  const { error, isFetching, refetch } = query;
  if (offline && !isOnline && !isRefused(query)) return offline;
  if (!error) return <LoadingIndicator fullScreen />;
  return (
    <LoadFailed
      text={
        failedText ?? (error instanceof NetworkError ? common.network_error : common.unknown_error)
      }
      onRetry={() => void refetch()}
      isRetrying={isFetching}
      testID={retryTestID}
    />
  );
}
