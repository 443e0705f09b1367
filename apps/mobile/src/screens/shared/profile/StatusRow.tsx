import { profile } from "#/i18n/ru/mode/customer/profile";
import { Row } from "#/ui/kit/Row";
import type { ZoneBadge } from "./zoneTexts";

type Props = { badge: ZoneBadge; onPress: () => void; testID: string };

export const StatusRow = ({ badge, onPress, testID }: Props) => (
  <Row
    icon="shield-check"
    title={profile.status_title}
    hint={profile.status_hint}
    value={badge.label}
    valueColor={badge.color}
    onPress={onPress}
    testID={testID}
  />
);
