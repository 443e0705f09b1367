import type { DisputeReason, DisputeResolution } from "@quorvel/contract";
import { decide, openDispute } from "../tasks/disputes";
import { knownTask } from "../tasks/rules";
import type { World } from "../world";
import type { Nothing } from ".";

export type DisputeCalls = {
  /** The customer opens a dispute about a task after the performer's report. */
  openDispute(claim: { taskId: string; reason: DisputeReason; description: string }): Nothing;
  /** The moderator's decision; a partial one gives the performer `payoutShare` percent. */
  decideDispute(decision: {
    taskId: string;
    resolution: DisputeResolution;
    payoutShare?: number;
    comment?: string;
  }): Nothing;
};

export const disputeCalls = (world: World): DisputeCalls => ({
  openDispute({ taskId, ...claim }) {
    openDispute(world, knownTask(world, taskId), { ...claim, photos: [] });
    return {};
  },
  decideDispute({ taskId, ...decision }) {
    decide(world, knownTask(world, taskId), decision);
    return {};
  },
});
