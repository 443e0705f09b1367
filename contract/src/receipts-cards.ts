/** The money documents of both parties and the customer's means of payment. */

export * from "./payments-cards";
export * from "./receipts";
export * from "./service-acts";
