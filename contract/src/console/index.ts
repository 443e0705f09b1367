/**
 * Requests and answers of the administration console alone, one module for each subject.
 *
 * - Money: `payouts`, `payout-actions`, `payouts-pause`, `payments`, `chargebacks`,
 *   `reconciliation*` (what doesn't add up), `settlements` (the accounts' daily closes),
 *   `platform-accounts`, `insurance-pool`, `pricing`, `receipts`
 * - Tasks: `tasks` (the list), `task-record` (one task in full), `task-money` (its payments and
 *   papers), `gps-trail`, `geo-zones`, `categories`, `disputes`, `dispute-resolution`,
 *   `dispute-money`
 * - Reviews: `identity`, `verifications` (their queue, and access to PRO work), `cargo`,
 *   `cargo-admissions`, `performer-documents`
 * - Users: `users`, `user-activity` (tasks and money), `user-actions`, `risk`,
 *   `operator-measures`, `pilot`, `support-*`, `announcements`
 * - The console and its server: `sign-in`, `administrators`, `dashboard`, `notifications`,
 *   `audit`, `runtime-settings`, `system-health`, `outbox`, `legal-documents`
 */

export * from "./administrators";
export * from "./announcements";
export * from "./audit";
export * from "./cargo";
export * from "./cargo-admissions";
export * from "./categories";
export * from "./chargebacks";
export * from "./dashboard";
export * from "./dispute-money";
export * from "./dispute-resolution";
export * from "./disputes";
export * from "./geo-zones";
export * from "./gps-trail";
export * from "./identity";
export * from "./insurance-pool";
export * from "./legal-documents";
export * from "./notifications";
export * from "./operator-measures";
export * from "./outbox";
export * from "./payments";
export * from "./payout-actions";
export * from "./payouts";
export * from "./payouts-pause";
export * from "./performer-documents";
export * from "./pilot";
export * from "./platform-accounts";
export * from "./pricing";
export * from "./receipts";
export * from "./reconciliation";
export * from "./reconciliation-actions";
export * from "./risk";
export * from "./runtime-settings";
export * from "./settlements";
export * from "./sign-in";
export * from "./support-categories";
export * from "./support-inbox";
export * from "./support-ticket";
export * from "./support-user";
export * from "./system-health";
export * from "./task-money";
export * from "./task-record";
export * from "./tasks";
export * from "./user-actions";
export * from "./user-activity";
export * from "./users";
export * from "./verifications";
