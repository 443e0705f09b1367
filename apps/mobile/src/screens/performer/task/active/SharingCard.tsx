import { legal } from "#/i18n/ru/legal";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { ConsentRow } from "#/screens/shared/legal/ConsentRow";
import { Card } from "#/ui/kit/Card";
import type { useSharingSwitch } from "./useSharingSwitch";

/** The switch that lets the customer see the performer on the map. */
export const SharingCard = ({ sharing }: { sharing: ReturnType<typeof useSharingSwitch> }) => (
  <Card>
    <ConsentRow
      docType="eta_consent"
      label={accepted.share_location_label}
      hint={accepted.share_location_hint}
      readLabel={sharing.hasDocument ? legal.eta_consent_read : undefined}
      readTestID="perf-accepted-eta-read"
      isOn={sharing.isOn}
      isSaving={sharing.isSaving}
      onToggle={sharing.change}
      toggleTestID="perf-accepted-share-location"
    />
  </Card>
);
