/** What only the administration console asks and answers, one module a subject. */

export * from "./administrators";
export * from "./announcements";
export * from "./audit";
export * from "./cargo";
export * from "./categories";
export * from "./dashboard";
export * from "./dispute-money";
export * from "./identity";
export * from "./legal-documents";
export * from "./notifications";
export * from "./operator-measures";
export * from "./pilot";
export * from "./pricing";
export * from "./receipts";
export * from "./runtime-settings";
export * from "./sign-in";
export * from "./support-categories";
export * from "./support-inbox";
export * from "./support-ticket";
export * from "./support-user";
export * from "./system-health";
export * from "./user-actions";
export * from "./users";
