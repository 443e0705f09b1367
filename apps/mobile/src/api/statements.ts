import {
  DownloadSettlementStatementResponseSchema,
  type GenerateSettlementStatementRequest,
  type ListSettlementStatementsResponse,
  ListSettlementStatementsResponseSchema,
  SettlementStatementSchema,
} from "@quorvel/contract/settlement-statements";
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import { settlementStatementsKey } from "./keys";
import { path } from "./request/path";
import { changeHeld } from "./request/refresh";
import { getAs } from "./request/requests";
import { useAction } from "./request/useAction";
import { usePostOnce } from "./request/useSendOnce";

/* Monthly statements of what the marketplace and a performer owe each other. */

const ADDRESS = "/users/me/settlement-statements";

const read = () => getAs(ListSettlementStatementsResponseSchema, ADDRESS);

export const useSettlementStatements = () =>
  useQuery({
    queryKey: settlementStatementsKey,
    queryFn: read,
    staleTime: FRESH_MS.daily,
  });

/** Has the server make the statement for a past month. */
export function useRequestSettlementStatement() {
  const cache = useQueryClient();
  const post = usePostOnce();
  return useAction(
    async (period: GenerateSettlementStatementRequest) => {
      const statement = await post(SettlementStatementSchema, ADDRESS, period, async () =>
        (await read()).items.find(
          ({ periodYear, periodMonth }) =>
            periodYear === period.year && periodMonth === period.month,
        ),
      );
      await changeHeld<ListSettlementStatementsResponse>(
        cache,
        settlementStatementsKey,
        ({ items }) => ({ items: [statement, ...items.filter(({ id }) => id !== statement.id)] }),
      );
      return statement;
    },
    [settlementStatementsKey],
  );
}

/** Takes a statement's id and gives a link. It soon expires, so ask for a new one each time. */
export const useDownloadSettlementStatement = () =>
  useAction((id: string) =>
    getAs(DownloadSettlementStatementResponseSchema, `${ADDRESS}${path`/${id}/download`}`),
  );
