import { ApiError } from "#/base/errors";
import { codeText } from "#/i18n/codeText";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";

const texts = {
  TASK_EXPIRED: task_detail.error_task_expired,
  TASK_CANCELLED: task_detail.error_task_cancelled,
  TASK_ALREADY_ACCEPTED: task_detail.accept_conflict,
  TASK_CANCELLED_BY_YOU: task_detail.error_task_cancelled_by_you,
} satisfies { [Code in ApiError["code"]]?: string };

/** Why a task can no longer be taken; nothing for a failure that may pass. */
export function goneText(error: unknown): string | undefined {
  if (!(error instanceof ApiError) || ![404, 409, 410].includes(error.status)) return undefined;
  return (
    codeText(texts, error.code) ??
    (error.status === 404 ? task_detail.error_task_not_found : task_detail.load_error)
  );
}
