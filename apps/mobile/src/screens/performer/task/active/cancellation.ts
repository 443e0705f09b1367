/*
 * Supplies the reasons and texts for giving up a task, and explains a cancellation that failed.
 * `showCancelError` sorts the failure into no network, a reached limit or anything else, and shows
 * one dialog. For a reached limit, `buildCancelLimitBody` reads the details of the error and joins
 * two sentences: which limit was hit, and when the next cancellation is possible.
 */
import {
  CancellationLimitDetailsSchema,
  type PerformerCancellationReasonCode,
  PerformerCancellationReasonCodeSchema,
} from "@quorvel/contract/task-cancel";
import { ApiError, NetworkError } from "#/base/errors";
import { serverNow } from "#/base/serverClock";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { codeText } from "#/i18n/codeText";
import { fill } from "#/i18n/fill";
import { pluralForm } from "#/i18n/plural";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { cancel_reason } from "#/i18n/ru/mode/performer/cancel_reason";
import { AppDialog } from "#/ui/dialog/dialogStore";

type Reason = { code: PerformerCancellationReasonCode; label: string };

/** Why a performer gives a task up. */
export const PERFORMER_CANCEL_REASONS: readonly Reason[] =
  PerformerCancellationReasonCodeSchema.options.map((code) => ({
    code,
    label: cancel_reason.cancel_reason_labels[code],
  }));

export const PERFORMER_CANCEL_SHEET_TEXTS = {
  title: cancel_reason.title,
  warningText: accepted.cancel_warning_body,
  commentPlaceholder: cancel_reason.comment_placeholder,
  commentPlaceholderOther: cancel_reason.comment_placeholder_other,
  commentHintOther: cancel_reason.comment_hint_other,
  confirmLabel: cancel_reason.confirm_btn,
  closeLabel: cancel_reason.cancel_btn,
};

/** Says why the performer still holds the task, and what to do instead. */
export function showCancelError(failure: unknown): void {
  // The order goes from the specific to the general: whatever matches neither of the first two
  // cases gets the common text for API errors.
  if (failure instanceof NetworkError) {
    AppDialog.alert(accepted.cancel_offline_title, accepted.cancel_offline_body);
  } else if (failure instanceof ApiError && failure.code === "CANCELLATION_LIMIT_EXCEEDED") {
    AppDialog.alert(accepted.cancel_limit_title, buildCancelLimitBody(failure));
  } else {
    AppDialog.alert(accepted.cancel_warning_title, apiErrorMessage(failure));
  }
}

export function buildCancelLimitBody({ details }: Pick<ApiError, "details">): string {
  // Missing details count as an empty object. The tests also pass values of a wrong type and still
  // get the generic sentence, so the schema has to go on replacing them instead of throwing.
  const { cancellationType, scope, limit, windowDays, retryAfterAt } =
    CancellationLimitDetailsSchema.parse(details ?? {});
  // The text is looked up by type and scope: "late" and "month" give `cancel_limit_late_month`. A
  // pair without such a text, like "early" and "month", falls back to the generic one.
  const reached =
    codeText(accepted, `cancel_limit_${cancellationType}_${scope}`) ??
    accepted.cancel_limit_generic;
  // Every plural form is prepared, and the template uses those it names. A limit of 3 in 30 days
  // becomes "За 30 дней вы отменили 3 задачи".
  const reason = fill(reached, {
    limit,
    tasks: accepted[`cancel_limit_task_${pluralForm(limit)}`],
    cancels: accepted[`cancel_limit_cancel_${pluralForm(limit)}`],
    times: accepted[`cancel_limit_time_${pluralForm(limit)}`],
    days: `${windowDays} ${accepted[`cancel_limit_day_${pluralForm(windowDays)}`]}`,
  });
  const next = retryAfterAt
    ? fill(accepted.cancel_limit_retry_at, { date: formatRetryDate(new Date(retryAfterAt)) })
    : accepted.cancel_limit_retry_unknown;
  return `${reason} ${next}`;
}

const dayMs = 86_400_000;

/** Less than a day ahead the hour matters, too. */
function formatRetryDate(at: Date): string {
  // Measured against the server's clock, since a wrong clock on the phone would shift the limit.
  // Exactly 24 hours ahead no longer counts as near.
  const isNear = at.getTime() - serverNow().getTime() < dayMs;
  return at.toLocaleString("ru-RU", {
    day: "numeric",
    month: "long",
    ...(isNear && ({ hour: "2-digit", minute: "2-digit" } as const)),
  });
}
