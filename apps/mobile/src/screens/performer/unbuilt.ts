import { categories } from "../../i18n/ru/mode/performer/categories";
import { homeLocation } from "../../i18n/ru/mode/performer/homeLocation";
import { limits } from "../../i18n/ru/mode/performer/limits";
import { payout_detail } from "../../i18n/ru/mode/performer/payout_detail";
import { payout_requisites } from "../../i18n/ru/mode/performer/payout_requisites";
import { payout_status } from "../../i18n/ru/mode/performer/payout_status";
import { pro_declare } from "../../i18n/ru/mode/performer/pro_declare";
import { pro_status } from "../../i18n/ru/mode/performer/pro_status";
import { settlement_statements } from "../../i18n/ru/settlement_statements";
import { standIn } from "../../navigation/standIn";

/* Screens that are still to come, under the names that they will have. */

export const PerformerLimitsScreen = standIn(limits.title);
export const PerformerCategoriesScreen = standIn(categories.title);
export const PerformerHomeLocationScreen = standIn(homeLocation.title);
export const PerformerProDeclareScreen = standIn(pro_declare.title);
export const PerformerProStatusScreen = standIn(pro_status.title);
export const PerformerCargoAdmissionScreen = standIn();
export const PerformerDocumentUploadScreen = standIn();

export const PerformerPayoutDetailScreen = standIn(payout_detail.title);
export const PerformerPayoutStatusScreen = standIn(payout_status.title);
export const PerformerPayoutRequisitesScreen = standIn(payout_requisites.title);
export const PerformerSbpBankPickerScreen = standIn(payout_requisites.picker_title);
export const PerformerSettlementStatementsScreen = standIn(settlement_statements.title);
