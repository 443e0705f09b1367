import { feed } from "../../../i18n/ru/mode/performer/feed";
import { homeStandIn } from "../../../navigation/standIn";

export const PerformerFeedScreen = homeStandIn(feed.title);
