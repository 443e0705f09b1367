import { PublicProfileResponseSchema } from "@quorvel/contract/public-profile";
import { useQuery } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import { counterpartyKey } from "./keys";
import { path } from "./request/path";
import { getAs } from "./request/requests";

/** The other party of a task, as the server lets the user see it. */
export const useCounterpartyProfile = (taskId: string) =>
  useQuery({
    queryKey: counterpartyKey(taskId),
    queryFn: () => getAs(PublicProfileResponseSchema, path`/tasks/${taskId}/counterparty`),
    staleTime: FRESH_MS.settled,
    retry: false,
  });
