import {
  DisputePhotoPresignRequestSchema,
  DisputePhotoPresignResponseSchema,
  OpenDisputeRequestSchema,
  OpenDisputeResponseSchema,
  RespondToDisputeRequestSchema,
  RespondToDisputeResponseSchema,
  RespondToOfferRequestSchema,
  RespondToOfferResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { photoSlot } from "../photos";
import { answerOffer, openDispute, RESPONSE_MS, respondToClaim } from "../tasks/disputes";
import { ordering, performing, taskOf } from "../tasks/rules";
import type { World } from "../world";

export const disputeRoutes = (world: World) => [
  endpoint({
    method: "POST",
    path: "/tasks/:id/dispute/photos/presign",
    body: DisputePhotoPresignRequestSchema,
    answer: DisputePhotoPresignResponseSchema,
  }).handle(({ params, person, body }) => {
    taskOf(world, params.id, person);
    return photoSlot(world, `disputes/drafts/${person.me.id}`, body.mimeType);
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/dispute",
    body: OpenDisputeRequestSchema,
    answer: OpenDisputeResponseSchema,
  }).handle(({ params, person, body }) => {
    const { id, openedAt } = openDispute(world, ordering(world, params.id, person), body);
    return {
      disputeId: id,
      taskId: params.id,
      responseDeadline: new Date(Date.parse(openedAt) + RESPONSE_MS).toISOString(),
      status: "awaiting_performer_response",
    };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/dispute/respond",
    body: RespondToDisputeRequestSchema,
    answer: RespondToDisputeResponseSchema,
  }).handle(({ params, person, body }) =>
    respondToClaim(world, performing(world, params.id, person), body),
  ),
  endpoint({
    method: "POST",
    path: "/tasks/:id/dispute/offer-response",
    body: RespondToOfferRequestSchema,
    answer: RespondToOfferResponseSchema,
  }).handle(({ params, person, body }) =>
    answerOffer(world, ordering(world, params.id, person), body.accept),
  ),
];
