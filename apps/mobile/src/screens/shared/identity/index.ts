export { IdentIntroScreen } from "./IdentIntroScreen";
export { IdentPassportScreen } from "./IdentPassportScreen";
export { IdentSelfieScreen } from "./IdentSelfieScreen";
export { IdentStatusScreen } from "./IdentStatusScreen";
