import { MyOperatorMeasuresResponseSchema } from "@quorvel/contract/operator-measures";
import { useQuery } from "@tanstack/react-query";
import { operatorMeasuresKey } from "./keys";
import { getAs } from "./request/requests";

/** No event tells of a new measure or of the word on an appeal, so they are asked for. */
export const useMyOperatorMeasures = () =>
  useQuery({
    queryKey: operatorMeasuresKey,
    queryFn: () => getAs(MyOperatorMeasuresResponseSchema, "/users/me/operator-measures"),
    staleTime: 10_000,
    refetchInterval: 30_000,
  });
