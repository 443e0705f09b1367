import { identity } from "../../i18n/ru/mode/performer/identity";
import { operator_measures } from "../../i18n/ru/operator_measures";
import { service_acts } from "../../i18n/ru/service_acts";
import { standIn } from "../../navigation/standIn";

/* Screens that are still to come, under the names that they will have. */

export const ServiceActsScreen = standIn(service_acts.title);
export const BusinessDocumentScreen = standIn();
export const OperatorMeasuresScreen = standIn(operator_measures.screen_title);
export const IdentIntroScreen = standIn(identity.intro.title);
export const IdentPassportScreen = standIn(identity.passport.title);
export const IdentSelfieScreen = standIn(identity.selfie.title);
export const IdentStatusScreen = standIn(identity.status.title);
