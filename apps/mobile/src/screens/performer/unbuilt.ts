import { categories } from "../../i18n/ru/mode/performer/categories";
import { homeLocation } from "../../i18n/ru/mode/performer/homeLocation";
import { pro_declare } from "../../i18n/ru/mode/performer/pro_declare";
import { pro_status } from "../../i18n/ru/mode/performer/pro_status";
import { standIn } from "../../navigation/standIn";

/* Screens that are still to come, under the names that they will have. */

export const PerformerCategoriesScreen = standIn(categories.title);
export const PerformerHomeLocationScreen = standIn(homeLocation.title);
export const PerformerProDeclareScreen = standIn(pro_declare.title);
export const PerformerProStatusScreen = standIn(pro_status.title);
