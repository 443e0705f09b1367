export { PerformerPayoutRequisitesScreen } from "./bank/PerformerPayoutRequisitesScreen";
export { PerformerSbpBankPickerScreen } from "./bank/PerformerSbpBankPickerScreen";
export { PerformerLimitsScreen } from "./limits/PerformerLimitsScreen";
export { PerformerPayoutDetailScreen } from "./payout/PerformerPayoutDetailScreen";
export { PerformerSettlementStatementsScreen } from "./statements/PerformerSettlementStatementsScreen";
export { PerformerPayoutStatusScreen } from "./status/PerformerPayoutStatusScreen";
