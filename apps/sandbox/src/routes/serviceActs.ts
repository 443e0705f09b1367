import {
  AcceptServiceActSchema,
  ContestServiceActSchema,
  DownloadServiceActResponseSchema,
  ServiceActActionResponseSchema,
  ServiceActsQuerySchema,
  ServiceActsResponseSchema,
  SignServiceActSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { actUrl } from "../papers/actPaper";
import {
  acceptAct,
  actState,
  actsOf,
  contestAct,
  findAct,
  reportActError,
  sendActCode,
  signAct,
} from "../papers/acts";
import { isWithin } from "../papers/period";
import type { World } from "../world";

const PAGE = 20;

export const serviceActRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/users/me/service-acts",
    query: ServiceActsQuerySchema,
    answer: ServiceActsResponseSchema,
  }).handle(({ person, query: { page, taskId, status, role, period } }) => {
    const mine = actsOf(world, person).filter(
      (act) =>
        (taskId ?? act.taskId) === act.taskId &&
        (role ?? act.role) === act.role &&
        isWithin(period, act.createdAt),
    );
    const history = mine.filter((act) => actState(act) === "history").length;
    const listed = mine.filter((act) => status === "all" || actState(act) === status);
    return {
      enabled: true,
      hasNext: listed.length > page * PAGE,
      acts: listed.slice((page - 1) * PAGE, page * PAGE),
      counts: { active: mine.length - history, history },
    };
  }),
  endpoint({
    method: "GET",
    path: "/service-acts/:id/download",
    answer: DownloadServiceActResponseSchema,
  }).handle(({ person, params }) => ({
    downloadUrl: actUrl(world, findAct(world, person, params.id)),
  })),
  endpoint({
    method: "POST",
    path: "/service-acts/:id/send-code",
  }).handle(({ person, params }) => {
    sendActCode(findAct(world, person, params.id), person);
    return {};
  }),
  endpoint({
    method: "POST",
    path: "/service-acts/:id/sign",
    body: SignServiceActSchema,
  }).handle(({ person, params, body }) => {
    signAct(world, findAct(world, person, params.id), person, body);
    return {};
  }),
  endpoint({
    method: "POST",
    path: "/service-acts/:id/accept",
    body: AcceptServiceActSchema,
  }).handle(({ person, params, body }) => {
    acceptAct(world, findAct(world, person, params.id), person, body);
    return {};
  }),
  endpoint({
    method: "POST",
    path: "/service-acts/:id/contest",
    body: ContestServiceActSchema,
    answer: ServiceActActionResponseSchema,
  }).handle(({ person, params, body }) =>
    contestAct(world, findAct(world, person, params.id), person, body.reason),
  ),
  endpoint({
    method: "POST",
    path: "/service-acts/:id/report-error",
    body: ContestServiceActSchema,
    answer: ServiceActActionResponseSchema,
  }).handle(({ person, params, body }) =>
    reportActError(world, findAct(world, person, params.id), person, body.reason),
  ),
];
