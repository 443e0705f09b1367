export { PerformerCategoriesScreen } from "./categories/PerformerCategoriesScreen";
export { PerformerProDeclareScreen } from "./pro/PerformerProDeclareScreen";
export { PerformerProStatusScreen } from "./pro/PerformerProStatusScreen";
