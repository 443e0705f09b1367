import {
  type AdmissionReview,
  type DocumentReview,
  reviewAdmission,
  reviewDocument,
} from "../carriers/admission";
import type { World } from "../world";
import type { Nothing } from ".";

export type CarrierCalls = {
  /** Approves or rejects a carrier's document, or lets it expire. */
  reviewDocument(review: { phone: string } & DocumentReview): Nothing;
  /** Approves or rejects a carrier's application with a vehicle. */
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
