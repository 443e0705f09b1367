/*
 * Plays the staff side of a selfie check on a task. The two calls share `task.selfie`:
 * `requestSelfie` creates it, and `judgeSelfie` writes the verdict into it, so a request has to
 * come first. Both notify the performer through `tell`; a failed verdict also notifies the
 * customer and reopens the task.
 */
import { randomUUID } from "node:crypto";
import type { SelfieCheckReasonCode } from "@quorvel/contract";
import { notFound } from "../http/refusal";
import { reopen } from "../tasks/leave";
import { tell } from "../tasks/progress";
import { knownTask } from "../tasks/rules";
import type { World } from "../world";
import type { Nothing } from ".";

export type SelfieCheckCalls = {
  /** Asks the performer for a selfie. The task can't be completed before it is sent. */
  requestSelfie(demand: { taskId: string; minutes?: number }): Nothing;
  /** The reviewer's verdict on the selfie. After a failed one, the performer loses the task. */
  judgeSelfie(judgement: {
    taskId: string;
    verdict: keyof typeof VERDICTS;
    reasonCode?: SelfieCheckReasonCode;
  }): Nothing;
};

/**
 * The event code and title that the performer gets for each verdict. The keys double as the
 * selfie's `status` and as the type of `verdict`, so a new verdict starts here.
 */
const VERDICTS = {
  passed: ["selfie_check_passed", "Проверка пройдена"],
  retake_required: ["selfie_check_retake_required", "Сделайте селфи ещё раз"],
  failed: ["selfie_check_failed", "Проверка не пройдена"],
} as const;

const MINUTE_MS = 60_000;

export const selfieCheckCalls = (world: World): SelfieCheckCalls => ({
  requestSelfie({ taskId, minutes = 10 }) {
    const task = knownTask(world, taskId);
    const deadlineAt = new Date(Date.now() + minutes * MINUTE_MS).toISOString();
    // A repeated request replaces the earlier selfie, verdict included, with a new id and
    // deadline.
    task.selfie = { id: randomUUID(), status: "awaiting", deadlineAt, reasonCode: null };
    tell(world, task, task.performer, {
      eventCode: "selfie_check_requested",
      category: "verification",
      title: "Нужна селфи-проверка",
      body: "Сделайте селфи, чтобы продолжить",
    });
    return {};
  },
  judgeSelfie({ taskId, verdict, reasonCode = null }) {
    const task = knownTask(world, taskId);
    if (!task.selfie) throw notFound("No selfie was asked for");
    // A verdict without a reason sets `reasonCode` to null, which also clears the reason of an
    // earlier verdict.
    Object.assign(task.selfie, { status: verdict, reasonCode });
    // Read before `reopen`, because the last notification must reach the person who was judged,
    // even when the task no longer has them as its performer.
    const { performer } = task;
    if (verdict === "failed") {
      tell(world, task, task.customer, {
        eventCode: "task_performer_failed_check",
        title: "Ищем другого исполнителя",
        body: "Прежний не прошёл проверку личности",
      });
      reopen(world, task, "TASK_REMOVED_SELFIE_FAILED");
    }
    const [eventCode, title] = VERDICTS[verdict];
    tell(world, task, performer, {
      eventCode,
      category: "verification",
      title,
      body: task.record.title,
    });
    return {};
  },
});
