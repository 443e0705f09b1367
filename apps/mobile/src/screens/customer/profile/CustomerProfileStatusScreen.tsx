import { ZoneStatus } from "#/screens/shared/profile/ZoneStatus";
import { useAuthStore } from "#/session/session";
import { zoneBadge, zoneContent } from "./zone";

export function CustomerProfileStatusScreen() {
  const zone = useAuthStore(({ user }) => user?.riskZone);
  return (
    <ZoneStatus badge={zoneBadge(zone)} content={zoneContent(zone)} testPrefix="cust-status" />
  );
}
