/** What only the administration console asks and answers, one module a subject. */

export * from "./cargo";
export * from "./categories";
export * from "./dispute-money";
export * from "./identity";
export * from "./legal-documents";
export * from "./operator-measures";
export * from "./pricing";
export * from "./receipts";
