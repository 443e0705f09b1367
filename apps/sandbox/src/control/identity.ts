import { type IdentityReview, reviewIdentity } from "../identity/identity";
import type { World } from "../world";
import type { Nothing } from ".";

export type IdentityCalls = {
  /** The reviewers' word on who a person is; also takes a check back that was passed before. */
  reviewIdentity(review: { phone: string } & IdentityReview): Nothing;
};

export const identityCalls = (world: World): IdentityCalls => ({
  reviewIdentity({ phone, ...review }) {
    reviewIdentity(world, world.people.known(phone), review);
    return {};
  },
});
