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

/** The performer's consents to use their location. Each shows if it is given or can be given. */
export function GeoConsentSection() {
  const eta = useConsent("eta_consent", "locationSharingConsent");
  const integrity = useConsent("geo_integrity_consent", "geoIntegrityConsent");
  // Each consent has hooks of its own, so that saving one doesn't block the other.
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

  /** This consent is given by accepting its document. The settings can only withdraw it. */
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
  // A switch already shows the new choice while it is being saved.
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
