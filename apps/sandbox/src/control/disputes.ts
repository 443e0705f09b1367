import type { DisputeResolution } from "@quorvel/contract";
import { decide } from "../tasks/disputes";
import { knownTask } from "../tasks/rules";
import type { World } from "../world";
import type { Nothing } from ".";

export type DisputeCalls = {
  /** The moderator's decision; a partial one gives the performer `payoutShare` percent. */
  decideDispute(decision: {
    taskId: string;
    resolution: DisputeResolution;
    payoutShare?: number;
    comment?: string;
  }): Nothing;
};

export const disputeCalls = (world: World): DisputeCalls => ({
  decideDispute({ taskId, ...decision }) {
    decide(world, knownTask(world, taskId), decision);
    return {};
  },
});
