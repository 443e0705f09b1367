import { AppFeaturesResponseSchema } from "@quorvel/contract/account";
import { useQuery } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import { APP_FEATURES_KEY } from "./keys";
import { getAs } from "./request/requests";

/** What the server switches on and off for this account. */
export const useAppFeatures = () =>
  useQuery({
    queryKey: APP_FEATURES_KEY,
    queryFn: () => getAs(AppFeaturesResponseSchema, "/app/features"),
    staleTime: FRESH_MS.setup,
    gcTime: 60 * 60_000,
  });

/** An account with which an app store reviews the application: it neither pays nor takes tasks. */
export const useStoreDemo = (): boolean => useAppFeatures().data?.storeDemo === true;
