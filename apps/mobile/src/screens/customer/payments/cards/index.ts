export { CustCardAddScreen } from "./CustCardAddScreen";
export { CustCardsScreen } from "./CustCardsScreen";
