import { card_add } from "../../../i18n/ru/mode/customer/card_add";
import { cards } from "../../../i18n/ru/mode/customer/cards";
import { standIn } from "../../../navigation/standIn";

export const CustCardsScreen = standIn(cards.title);
export const CustCardAddScreen = standIn(card_add.title);
