import { identity } from "../../i18n/ru/mode/performer/identity";
import { operator_measures } from "../../i18n/ru/operator_measures";
import { standIn } from "../../navigation/standIn";

/* Screens that are still to come, under the names that they will have. */

export const OperatorMeasuresScreen = standIn(operator_measures.screen_title);
export const IdentIntroScreen = standIn(identity.intro.title);
export const IdentPassportScreen = standIn(identity.passport.title);
export const IdentSelfieScreen = standIn(identity.selfie.title);
export const IdentStatusScreen = standIn(identity.status.title);
