import { MyOperatorMeasuresResponseSchema } from "@quorvel/contract/operator-measures";
import { useQuery } from "@tanstack/react-query";
import { FRESH_MS, POLL_MS } from "./freshness";
import { operatorMeasuresKey } from "./keys";
import { getAs } from "./request/requests";

/** Polled, as no event tells of a new measure or of a decision on an appeal. */
export const useMyOperatorMeasures = () =>
  useQuery({
    queryKey: operatorMeasuresKey,
    queryFn: () => getAs(MyOperatorMeasuresResponseSchema, "/users/me/operator-measures"),
    staleTime: FRESH_MS.underWay,
    refetchInterval: POLL_MS.staff,
  });
