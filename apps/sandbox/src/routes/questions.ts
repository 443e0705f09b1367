import { TaskPriceOfferResponseSchema, TaskQuestionsResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { findTask, taskOf } from "../tasks/rules";
import type { World } from "../world";

/** Nobody asks or bargains here yet: the answers are those of a fresh task. */
export const questionRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/tasks/:id/questions",
    answer: TaskQuestionsResponseSchema,
  }).handle(({ params, person }) => {
    const task = findTask(world, params.id);
    const canAsk = task.customer !== person && task.record.status === "published";
    return { items: [], remainingForMe: canAsk ? 3 : null, canAsk };
  }),
  endpoint({
    method: "GET",
    path: "/tasks/:id/price-offer",
    answer: TaskPriceOfferResponseSchema,
  }).handle(({ params, person }) => {
    const canPropose = taskOf(world, params.id, person).record.status === "accepted";
    return {
      offer: null,
      lastOutcome: null,
      canPropose,
      minLeadMinutes: 60,
      cannotProposeReason: canPropose ? null : "wrong_status",
    };
  }),
];
