/**
 * Everything that may travel between the application and the marketplace, one module a subject.
 * The server takes it from here. The application imports the subject it needs
 * ("@quorvel/contract/chat"), so that a screen loads only the schemas it uses, and never anything
 * of `console` or `providers`: `scripts/cycles.mjs` checks it.
 */

export * from "./account";
export * from "./avatar";
export * from "./business";
export * from "./business-identity";
export * from "./cargo";
export * from "./cargo-point";
export * from "./cargo-route";
export * from "./categories";
export * from "./chat";
export * from "./closing-documents";
export * from "./common";
export * from "./console";
export * from "./customer-party";
export * from "./disputes";
export * from "./error-codes";
export * from "./event-codes";
export * from "./feed-radius";
export * from "./geo";
export * from "./identity-verification";
export * from "./incidents";
export * from "./inn";
export * from "./legal-documents";
export * from "./limits";
export * from "./me";
export * from "./notifications";
export * from "./observer";
export * from "./operator-measures";
export * from "./payments";
export * from "./payouts";
export * from "./performer-documents";
export * from "./performer-task-view";
export * from "./price-offers";
export * from "./pricing";
export * from "./providers";
export * from "./public-profile";
export * from "./questions";
export * from "./receipts";
export * from "./replacement-credits";
export * from "./reviews";
export * from "./route";
export * from "./route-metrics";
export * from "./route-operation";
export * from "./route-schedule";
export * from "./sbp-banks";
export * from "./scan";
export * from "./selfie-check";
export * from "./service-acts";
export * from "./settlement-statements";
export * from "./shared";
export * from "./staff-notifications";
export * from "./subcategory-access";
export * from "./support";
export * from "./support-messages";
export * from "./task-cancel";
export * from "./task-create";
export * from "./task-lists";
export * from "./task-photos";
export * from "./task-progress";
export * from "./task-view";
export * from "./tax-status";
export * from "./vehicle";
export * from "./vehicle-fit";
export * from "./vehicle-vat";
export * from "./waybill";
