import { NetworkError } from "../../base/errors";
import { common } from "../../i18n/ru/common";
import { LoadingIndicator } from "../kit/LoadingIndicator";
import { LoadFailed } from "./LoadFailed";

type Props = {
  query: { isError: boolean; error: unknown; refetch: () => Promise<unknown> };
  /** Of the button that asks again. */
  testID?: string;
};

/** In the place of a query's data while there is none: on its way, or to be asked for again. */
export const NotLoaded = ({ query, testID }: Props) =>
  query.isError ? (
    <LoadFailed
      text={query.error instanceof NetworkError ? common.network_error : common.unknown_error}
      onRetry={() => void query.refetch()}
      testID={testID}
    />
  ) : (
    <LoadingIndicator fullScreen />
  );
