import { type IdentityReview, reviewIdentity } from "../identity/identity";
import type { World } from "../world";
import type { Nothing } from ".";

export type IdentityCalls = {
  /** Approves or rejects a person's identity check, or takes back an earlier approval. */
  reviewIdentity(review: { phone: string } & IdentityReview): Nothing;
};

export const identityCalls = (world: World): IdentityCalls => ({
  reviewIdentity({ phone, ...review }) {
    reviewIdentity(world, world.people.known(phone), review);
    return {};
  },
});
