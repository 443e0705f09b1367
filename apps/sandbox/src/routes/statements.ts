import {
  DownloadSettlementStatementResponseSchema,
  GenerateSettlementStatementRequestSchema,
  ListSettlementStatementsResponseSchema,
  SettlementStatementSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { notFound } from "../http/refusal";
import { linkEnds } from "../papers/links";
import { makeStatement, statementUrl } from "../papers/statements";
import type { World } from "../world";

export const statementRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/users/me/settlement-statements",
    answer: ListSettlementStatementsResponseSchema,
  }).handle(({ person }) => ({ items: person.statements })),
  endpoint({
    method: "POST",
    path: "/users/me/settlement-statements",
    body: GenerateSettlementStatementRequestSchema,
    answer: SettlementStatementSchema,
  }).handle(({ person, body }) => makeStatement(world, person, body)),
  endpoint({
    method: "GET",
    path: "/users/me/settlement-statements/:id/download",
    answer: DownloadSettlementStatementResponseSchema,
  }).handle(({ person, params }) => {
    const statement = person.statements.find(({ id }) => id === params.id);
    if (!statement) throw notFound("Акт не найден");
    return { downloadUrl: statementUrl(world, person, statement), expiresAt: linkEnds() };
  }),
];
