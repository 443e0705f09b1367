/**
 * Everything that may travel between the application and the marketplace, one module a domain.
 * The server takes it from here. The application imports the domain it needs
 * ("@quorvel/contract/chat"), so that a screen loads only the schemas it uses;
 * what only the administration console needs lies apart, in modules that end in "-admin".
 */

export * from "./account";
export * from "./business";
export * from "./cargo";
export * from "./cargo-admin";
export * from "./categories";
export * from "./categories-admin";
export * from "./chat";
export * from "./common";
export * from "./customer-party";
export * from "./disputes";
export * from "./geo";
export * from "./identity";
export * from "./identity-admin";
export * from "./legal-documents";
export * from "./legal-documents-admin";
export * from "./limits-avatar";
export * from "./notifications";
export * from "./observer-profile";
export * from "./operator-measures-admin";
export * from "./payouts";
export * from "./performer-documents";
export * from "./performer-task-view";
export * from "./pricing";
export * from "./pricing-admin";
export * from "./questions-offers";
export * from "./receipts-admin";
export * from "./receipts-cards";
export * from "./route";
export * from "./scan";
export * from "./shared";
export * from "./support";
export * from "./task-lifecycle";
export * from "./task-lists";
export * from "./task-view";
export * from "./tax-status";
export * from "./vehicle";
export * from "./waybill";
