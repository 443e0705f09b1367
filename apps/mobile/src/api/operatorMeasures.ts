import { MyOperatorMeasuresResponseSchema } from "@quorvel/contract/operator-measures";
import { useQuery } from "@tanstack/react-query";
import { FRESH_MS, POLL_MS } from "./freshness";
import { operatorMeasuresKey } from "./keys";
import { getAs } from "./request/requests";

/** No event tells of a new measure or of the word on an appeal, so they are asked for. */
export const useMyOperatorMeasures = () =>
  useQuery({
    queryKey: operatorMeasuresKey,
    queryFn: () => getAs(MyOperatorMeasuresResponseSchema, "/users/me/operator-measures"),
    staleTime: FRESH_MS.underWay,
    refetchInterval: POLL_MS.staff,
  });
