/*
 * Prepares the reasons and texts for a customer who cancels a task.
 */
import { CustomerCancelReasonCodeSchema } from "@quorvel/contract/task-cancel";
import { cancel_reason } from "#/i18n/ru/mode/customer/cancel_reason";

const { labels } = cancel_reason;

/**
 * The codes and their order come from the contract's schema, the labels from the app's texts, so a
 * code added to the schema needs a label too.
 */
export const CUSTOMER_CANCEL_REASONS = CustomerCancelReasonCodeSchema.options.map((code) => ({
  code,
  label: labels[code],
}));

export const CUSTOMER_CANCEL_TEXTS = {
  title: cancel_reason.title,
  warningText: cancel_reason.warning_body,
  commentPlaceholder: cancel_reason.comment_placeholder,
  commentPlaceholderOther: cancel_reason.comment_placeholder_other,
  commentHintOther: cancel_reason.comment_hint_other,
  confirmLabel: cancel_reason.confirm_btn,
  closeLabel: cancel_reason.cancel_btn,
};
