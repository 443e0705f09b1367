import { become_ip_npd } from "../../i18n/ru/mode/performer/become_ip_npd";
import { become_self_employed } from "../../i18n/ru/mode/performer/become_self_employed";
import { categories } from "../../i18n/ru/mode/performer/categories";
import { homeLocation } from "../../i18n/ru/mode/performer/homeLocation";
import { ip_status } from "../../i18n/ru/mode/performer/ip_status";
import { limits } from "../../i18n/ru/mode/performer/limits";
import { lknpd_bind } from "../../i18n/ru/mode/performer/lknpd_bind";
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

export const PerformerBecomeSelfEmployedScreen = standIn(become_self_employed.title);
export const PerformerLknpdBindScreen = standIn(lknpd_bind.title);
export const SmzRegisterWebViewScreen = standIn(become_self_employed.webview_title);
export const PerformerIpStatusScreen = standIn(ip_status.title);
export const PerformerBecomeIpNpdScreen = standIn(become_ip_npd.title);
