import { type NewEdition, publishPolicy } from "../policies";
import type { World } from "../world";
import type { Nothing } from ".";

export type PolicyCalls = {
  /** Publishes a new edition of a legal document, and notifies those who accepted the last one. */
  publishPolicy(edition: NewEdition): Nothing;
};

export const policyCalls = (world: World): PolicyCalls => ({
  publishPolicy(edition) {
    publishPolicy(world, edition);
    return {};
  },
});
