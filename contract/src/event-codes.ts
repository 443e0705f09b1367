/**
 * What a notification may be about. The application leads to the right screen and reads the right
 * data anew only for these; any other code refreshes the lists of tasks and opens nothing.
 */
export type EventCode =
  | TaskEventCode
  | PayoutEventCode
  | TicketEventCode
  | CarrierEventCode
  | DocumentEventCode
  | AnnouncementEventCode
  | AccountEventCode;

/** About a task: the context names it as `taskId`. */
type TaskEventCode =
  | "task_accepted"
  | "task_accepted_by_other"
  | "task_cancellation_recorded"
  | "task_cancelled"
  | "task_cancelled_by_customer"
  | "task_cancelled_early"
  | "task_cancelled_late"
  | "task_cargo_milestone"
  | "task_completed"
  | "task_expired"
  | "task_expired_from_feed"
  | "task_expired_with_credit"
  | "task_finish_reminder"
  | "task_incident"
  | "task_new_nearby"
  | "task_no_show"
  | "task_performer_arrived"
  | "task_performer_failed_check"
  | "task_performer_replaced"
  | "task_search_30m"
  | "task_search_60m"
  | "task_search_final"
  | "task_stuck_auto_disputed"
  | "task_taking_longer"
  | "performer_arrived"
  | "performer_location_changed"
  | "performer_reminder_t_minus_15"
  | "performer_reminder_t_plus_10"
  | "performer_reminder_t_plus_30"
  | "review_received"
  | "task_question_asked"
  | "task_question_answered"
  | "task_price_offer_received"
  | "task_price_offer_accepted"
  | "task_price_offer_declined"
  | "task_price_offer_expired"
  | "task_price_payment_required"
  | "dispute_opened"
  | "dispute_opened_to_performer"
  | "dispute_resolved_customer_win"
  | "dispute_under_moderation"
  | "dispute_auto_resolved_customer"
  | "dispute_auto_resolved_performer"
  | "dispute_partial_offer"
  | "dispute_offer_declined"
  | "dispute_offer_expired"
  | "selfie_check_requested"
  | "selfie_check_passed"
  | "selfie_check_failed"
  | "selfie_check_retake_required"
  | "service_act_signed"
  | "service_act_signature_required"
  | "service_act_accepted"
  | "service_act_contested"
  | "chat_message"
  | "chat_rules_notice";

/** About a payout, named by `payoutId`, and its task, named by `taskId`. */
type PayoutEventCode =
  | "task_payout_received"
  | "task_payout_initiated"
  | "task_payout_under_review"
  | "payout_hold"
  | "payout_delayed"
  | "payout_chargeback_suspended"
  | "payout_chargeback_resolved"
  | "npd_receipt_unavailable"
  | "npd_receipt_formed"
  | "npd_receipt_self_reminder";

/** About a ticket of the support, named by `ticketId`. */
type TicketEventCode = "support_admin_replied" | "support_ticket_status_changed";

/** About a carrier's paper, named by `subcategoryId` and `kind`, or admission, by the first alone. */
type CarrierEventCode =
  | "performer_document_approved"
  | "performer_document_rejected"
  | "performer_document_expiring"
  | "performer_document_expired"
  | "cargo_admission_approved"
  | "cargo_admission_rejected";

/** About a legal document, named by `docType` and `version`. */
type DocumentEventCode = "legal_document_changed";

/** News of the marketplace, with a `deepLink` into the application. */
type AnnouncementEventCode = "platform_announcement";

/** About the account itself. */
type AccountEventCode =
  | "identity_verification_approved"
  | "identity_verification_rejected"
  | "identity_reverification_required"
  | "pdn_consent_renewal_required"
  | "business_identity_approved"
  | "business_identity_rejected"
  | "business_profile_suspended"
  | "business_profile_resumed"
  | "business_profile_updated"
  | "business_profile_disconnected"
  | "business_profile_approved"
  | "business_profile_rejected"
  | "performer_vat_reset"
  | "ip_status_lapsed"
  | "npd_income_limit_warning"
  | "replacement_credit_expiring"
  | "replacement_credit_expired"
  | "replacement_credit_support"
  | "replacement_used"
  | "risk_zone_changed"
  | "fast_cycle_flagged"
  | "customer_auto_blocked"
  | "pair_hours_limit_performer"
  | "pair_hours_warning_early"
  | "pair_hours_warning_final"
  | "staff_alert";

/**
 * What a system message in the chat of a task may tell. The application has a text for each, and none
 * for any other code.
 */
export type ChatEventCode =
  | "task_accepted"
  | "performer_arrived"
  | "task_completed"
  | "task_cancelled"
  | "replacement_used"
  | "dispute_opened"
  | "chat_rules_notice"
  | "fast_cycle_flagged"
  | "payout_hold"
  | "task_performer_failed_check"
  | "task_incident"
  | "waybill_formed"
  | "waybill_signed";

/** The same for the chat of a support ticket. */
export type TicketAction =
  | "claim"
  | "resolve"
  | "reopen"
  | "close"
  | "category_changed"
  | "unassign"
  | "reassign"
  | "csat_request"
  | "complaint_repeated"
  | "complaint_reason_added";
