import { StyleSheet, View } from "react-native";
import { changeHeldUser, useUpdateSettings } from "#/api/account";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "#/api/legalDocuments";
import { set } from "#/i18n/ru/set";
import { ConsentRow } from "#/screens/shared/legal/ConsentRow";
import { useAuthStore } from "#/session/session";
import { showFailure } from "#/ui/dialog/showFailure";
import { Card } from "#/ui/kit/Card";
import { Section } from "#/ui/kit/Section";

const texts = set.geo_data;

/** The performer's consents about where they are. A consent shows once there is one to speak of. */
export function GeoConsentSection() {
  const eta = useConsent("eta_consent", "locationSharingConsent");
  const integrity = useConsent("geo_integrity_consent", "geoIntegrityConsent");
  // A hook each: the wait of one consent isn't the other's.
  const sharing = useUpdateSettings();
  const withdrawal = useUpdateSettings();
  const sharingDocument = useAcceptLegalDocument();
  const acceptance = useAcceptLegalDocument();
  const isIntegritySaving = acceptance.isPending || withdrawal.isPending;

  const onEtaToggle = (locationSharingConsent: boolean) => {
    sharing.mutate({ locationSharingConsent }, { onError: showFailure });
    if (locationSharingConsent && eta.version) {
      sharingDocument.mutate({ docType: "eta_consent", version: eta.version });
    }
  };

  /** This one is given by accepting its document; the settings only take it back. */
  const onGeoToggle = (isOn: boolean) => {
    if (!isOn) {
      return withdrawal.mutate({ geoIntegrityConsent: false }, { onError: showFailure });
    }
    if (!integrity.version) return;
    acceptance.mutate(
      { docType: "geo_integrity_consent", version: integrity.version },
      {
        onSuccess: () => changeHeldUser((user) => ({ ...user, geoIntegrityConsent: true })),
        onError: showFailure,
      },
    );
  };

  if (!eta.isShown && !integrity.isShown) return null;
  // While a choice is being saved, its switch shows it already.
  return (
    <Section title={texts.title}>
      <Card style={styles.rows}>
        {eta.isShown && (
          <View testID="set-geo-eta">
            <ConsentRow
              docType="eta_consent"
              label={texts.eta_label}
              hint={texts.eta_hint}
              readLabel={eta.version && texts.read}
              readTestID="set-geo-eta-read"
              isOn={eta.isOn !== sharing.isPending}
              isSaving={sharing.isPending}
              onToggle={onEtaToggle}
              toggleTestID="set-geo-eta-toggle"
            />
          </View>
        )}
        {integrity.isShown && (
          <View testID="set-geo-integrity">
            <ConsentRow
              docType="geo_integrity_consent"
              label={texts.integrity_label}
              hint={texts.integrity_hint}
              readLabel={integrity.version && texts.read}
              readTestID="set-geo-integrity-read"
              isOn={integrity.isOn !== isIntegritySaving}
              isSaving={isIntegritySaving}
              onToggle={onGeoToggle}
              toggleTestID="set-geo-integrity-toggle"
            />
          </View>
        )}
      </Card>
    </Section>
  );
}

type ConsentDocument = "eta_consent" | "geo_integrity_consent";
type ConsentFlag = "locationSharingConsent" | "geoIntegrityConsent";

function useConsent(docType: ConsentDocument, flag: ConsentFlag) {
  const isOn = useAuthStore(({ user }) => user?.[flag] ?? false);
  const version = useLegalDocumentCurrent(docType).data?.version;
  return { isOn, version, isShown: isOn || version !== undefined };
}

const styles = StyleSheet.create({ rows: { gap: 20 } });
