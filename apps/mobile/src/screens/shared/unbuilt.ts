import { operator_measures } from "../../i18n/ru/operator_measures";
import { standIn } from "../../navigation/standIn";

/* Screens that are still to come, under the names that they will have. */

export const OperatorMeasuresScreen = standIn(operator_measures.screen_title);
