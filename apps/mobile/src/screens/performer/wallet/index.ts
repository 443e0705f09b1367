import { wallet } from "../../../i18n/ru/mode/performer/wallet";
import { homeStandIn } from "../../../navigation/standIn";

export const PerformerWalletScreen = homeStandIn(wallet.title);
