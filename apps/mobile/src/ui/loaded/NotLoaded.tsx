import type { ReactElement } from "react";
import { useIsOnline } from "#/base/connectivity";
import { NetworkError } from "#/base/errors";
import { common } from "#/i18n/ru/common";
import { LoadingIndicator } from "../kit/LoadingIndicator";
import { LoadFailed } from "./LoadFailed";
import { isRefused, type Reading } from "./reading";

export type NotLoadedLook = {
  /** Replaces the general error text. */
  failedText?: string;
  /** Shown instead while there is no network. */
  offline?: ReactElement;
  retryTestID?: string;
};

type Props = NotLoadedLook & { query: Omit<Reading, "data"> };

/** Stands in for a query's data while it is loading, has failed or was refused. */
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
