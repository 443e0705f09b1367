import { counterparty } from "../../../i18n/ru/counterparty";
import { chat } from "../../../i18n/ru/mode/customer/chat";
import { standIn } from "../../../navigation/standIn";

export const ChatTaskScreen = standIn(chat.title);
export const CounterpartyProfileScreen = standIn(counterparty.title_neutral);
