/**
 * Everything that may travel between the application and the marketplace, one module a domain.
 * The server takes it from here. The application imports the domain it needs
 * ("@quorvel/contract/chat"), so that a screen loads only the schemas it uses.
 */

export * from "./account";
export * from "./business";
export * from "./cargo";
export * from "./categories";
export * from "./chat";
export * from "./common";
export * from "./disputes";
export * from "./geo";
export * from "./identity";
export * from "./legal-documents";
export * from "./limits-avatar";
export * from "./notifications";
export * from "./observer-profile";
export * from "./payouts";
export * from "./performer-documents";
export * from "./performer-task-view";
export * from "./pricing";
export * from "./questions-offers";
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
