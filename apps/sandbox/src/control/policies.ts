import { type NewEdition, publishPolicy } from "../policies";
import type { World } from "../world";
import type { Nothing } from ".";

export type PolicyCalls = {
  /** Puts a new edition of a legal document in force; whoever had accepted the last one is told. */
  publishPolicy(edition: NewEdition): Nothing;
};

export const policyCalls = (world: World): PolicyCalls => ({
  publishPolicy(edition) {
    publishPolicy(world, edition);
    return {};
  },
});
