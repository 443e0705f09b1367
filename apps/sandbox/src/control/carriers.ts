import {
  type AdmissionReview,
  type DocumentReview,
  reviewAdmission,
  reviewDocument,
} from "../carriers/admission";
import type { World } from "../world";
import type { Nothing } from ".";

export type CarrierCalls = {
  /** The reviewers' word on one paper of a carrier, or the end of its time. */
  reviewDocument(review: { phone: string } & DocumentReview): Nothing;
  /** The reviewers' word on a carrier's application with a vehicle. */
  reviewAdmission(review: { phone: string } & AdmissionReview): Nothing;
};

export const carrierCalls = (world: World): CarrierCalls => ({
  reviewDocument({ phone, ...review }) {
    reviewDocument(world, world.people.known(phone), review);
    return {};
  },
  reviewAdmission({ phone, ...review }) {
    reviewAdmission(world, world.people.known(phone), review);
    return {};
  },
});
