/**
 * Messages to and from the marketplace's providers, one module for each subject. They have the
 * providers' own field names and formats of money.
 *
 * - `acquiring-*`: the bank that takes the customers' card payments
 * - `payout-*`: the bank that pays the performers
 * - `moneta-*`: the payment operator that holds the customers' money
 * - `cash-register*`: the cloud cash register that issues fiscal receipts; the server's environment
 *   names the fiscal data operator's domain in OFD_RECEIPT_DOMAIN
 */

export * from "./acquiring-cards";
export * from "./acquiring-notifications";
export * from "./acquiring-payments";
export * from "./cash-register";
export * from "./cash-register-status";
export * from "./moneta-accounts";
export * from "./moneta-notifications";
export * from "./moneta-operations";
export * from "./moneta-sbp";
export * from "./payout-operations";
export * from "./payout-receipts";
export * from "./payout-recipients";
export * from "./payout-registries";
