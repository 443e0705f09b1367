/** The exchanges with the bank, the payout registries, the payment operator and the cash register. */

export {};
