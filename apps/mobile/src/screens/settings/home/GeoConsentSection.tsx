import { useNavigation } from "@react-navigation/native";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { changeHeldUser, useUpdateSettings } from "../../../api/account";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "../../../api/legalDocuments";
import { legal } from "../../../i18n/ru/legal";
import { set } from "../../../i18n/ru/set";
import { useAuthStore } from "../../../session/session";
import { showFailure } from "../../../ui/dialog/showFailure";
import { CardWithHeader } from "../../../ui/kit/CardWithHeader";
import { Switch } from "../../../ui/kit/Switch";
import { Text } from "../../../ui/kit/Text";
import { TextLink } from "../../../ui/kit/TextLink";
import { space, typography } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";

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
  return (
    <CardWithHeader title={texts.title} bodyStyle={styles.rows}>
      {eta.isShown && (
        <ConsentRow
          {...eta}
          label={texts.eta_label}
          hint={texts.eta_hint}
          onToggle={onEtaToggle}
          isWaiting={sharing.isPending}
          testID="set-geo-eta"
        />
      )}
      {integrity.isShown && (
        <ConsentRow
          {...integrity}
          label={texts.integrity_label}
          hint={texts.integrity_hint}
          onToggle={onGeoToggle}
          isWaiting={acceptance.isPending || withdrawal.isPending}
          testID="set-geo-integrity"
        />
      )}
    </CardWithHeader>
  );
}

type ConsentDocument = "eta_consent" | "geo_integrity_consent";
type ConsentFlag = "locationSharingConsent" | "geoIntegrityConsent";

function useConsent(docType: ConsentDocument, flag: ConsentFlag) {
  const isOn = useAuthStore(({ user }) => user?.[flag] ?? false);
  const version = useLegalDocumentCurrent(docType).data?.version;
  return { docType, isOn, version, isShown: isOn || version !== undefined };
}

type ConsentRowProps = ReturnType<typeof useConsent> & {
  label: string;
  hint: string;
  onToggle: (isOn: boolean) => void;
  isWaiting: boolean;
  testID: string;
};

function ConsentRow(props: ConsentRowProps) {
  const { docType, isOn, version, label, hint, onToggle, isWaiting, testID } = props;
  const navigation = useNavigation();
  const { colors } = useTheme();
  const openDocument = () =>
    navigation.navigate("PolicyDoc", { docType, title: legal.doc_type_labels[docType] });
  return (
    <View style={styles.row} testID={testID}>
      <View style={styles.text}>
        <Text>{label}</Text>
        <Text variant="label" color="textSecondary">
          {hint}
        </Text>
        {version !== undefined && (
          <TextLink onPress={openDocument} style={styles.read} testID={`${testID}-read`}>
            {texts.read}
          </TextLink>
        )}
      </View>
      {isWaiting && <ActivityIndicator size="small" color={colors.brandPrimary} />}
      <Switch
        // It moves at the touch, and back when the server refuses.
        value={isOn !== isWaiting}
        disabled={isWaiting}
        onValueChange={onToggle}
        aria-label={label}
        testID={`${testID}-toggle`}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 20 },
  row: { flexDirection: "row", alignItems: "flex-start", gap: space.row },
  text: { flex: 1, gap: 4 },
  read: { ...typography.label, alignSelf: "flex-start", paddingVertical: 6 },
});
