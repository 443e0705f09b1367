import {
  PerformerIpStatusRequestSchema,
  PerformerIpStatusResponseSchema,
  PerformerTaxKindUpdateRequestSchema,
  PerformerTaxKindUpdateResponseSchema,
  PerformerVatRequestSchema,
  PerformerWorkModeRequestSchema,
  PerformerWorkModeStateSchema,
  SelfEmployedInnStatusRequestSchema,
  SelfEmployedInnStatusResponseSchema,
  SelfEmployedResolveInnRequestSchema,
  SelfEmployedResolveInnResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { checkEntrepreneur, checkInn, declareVat, resolveInn, workModeOf } from "../taxes/status";
import type { World } from "../world";

export const taxStatusRoutes = (world: World) => [
  endpoint({
    method: "POST",
    path: "/users/me/self-employed/resolve-inn",
    body: SelfEmployedResolveInnRequestSchema,
    answer: SelfEmployedResolveInnResponseSchema,
  }).handle(({ person, body }) => resolveInn(world, person, body)),
  endpoint({
    method: "POST",
    path: "/users/me/self-employed/inn-status",
    body: SelfEmployedInnStatusRequestSchema,
    answer: SelfEmployedInnStatusResponseSchema,
  }).handle(({ person, body }) => checkInn(world, person, body.inn)),
  endpoint({
    method: "GET",
    path: "/users/me/performer/ip-status",
    answer: PerformerIpStatusResponseSchema,
  }).handle(({ person }) => person.work.ip),
  endpoint({
    method: "POST",
    path: "/users/me/performer/ip-status",
    body: PerformerIpStatusRequestSchema,
    answer: PerformerIpStatusResponseSchema,
  }).handle(({ person }) => checkEntrepreneur(world, person)),
  endpoint({
    method: "PATCH",
    path: "/users/me/performer/tax-kind",
    body: PerformerTaxKindUpdateRequestSchema,
    answer: PerformerTaxKindUpdateResponseSchema,
  }).handle(({ person, body: { taxKind } }) => {
    person.work.ip.taxKind = taxKind;
    const isOnNpd = taxKind === "npd";
    return { taxKind, npdReceiptsEnabled: isOnNpd, npdIncomeLimitTracked: isOnNpd };
  }),
  endpoint({
    method: "GET",
    path: "/users/me/performer/work-mode",
    answer: PerformerWorkModeStateSchema,
  }).handle(({ person }) => workModeOf(person)),
  endpoint({
    method: "PATCH",
    path: "/users/me/performer/work-mode",
    body: PerformerWorkModeRequestSchema,
    answer: PerformerWorkModeStateSchema,
  }).handle(({ person, body }) => {
    person.work.mode.declaredMode = body.mode;
    return workModeOf(person);
  }),
  endpoint({
    method: "PATCH",
    path: "/users/me/performer/vat-rate",
    body: PerformerVatRequestSchema,
    answer: PerformerWorkModeStateSchema,
  }).handle(({ person, body }) => {
    declareVat(person, body.vatRate);
    return workModeOf(person);
  }),
];
