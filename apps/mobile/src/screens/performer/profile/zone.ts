import { profile_status } from "#/i18n/ru/mode/performer/profile_status";
import { zoneTexts } from "#/screens/shared/profile/zoneTexts";

export const { zoneBadge, zoneContent } = zoneTexts(profile_status);
