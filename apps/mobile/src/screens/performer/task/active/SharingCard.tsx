import { StyleSheet, View } from "react-native";
import { legal } from "../../../../i18n/ru/legal";
import { accepted } from "../../../../i18n/ru/mode/performer/accepted";
import type { PerformerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { Card } from "../../../../ui/kit/Card";
import { Switch } from "../../../../ui/kit/Switch";
import { Text } from "../../../../ui/kit/Text";
import { TextLink } from "../../../../ui/kit/TextLink";
import { space, typography } from "../../../../ui/metrics";
import type { useSharingSwitch } from "./useSharingSwitch";

/** The performer's choice whether the customer sees them come. */
export function SharingCard({ sharing }: { sharing: ReturnType<typeof useSharingSwitch> }) {
  const navigation = useStack<PerformerStackParams>();
  const readMore = () =>
    navigation.navigate("PolicyDoc", {
      docType: "eta_consent",
      title: legal.doc_type_labels.eta_consent,
    });
  return (
    <Card style={styles.card}>
      <View style={styles.text}>
        <Text>{accepted.share_location_label}</Text>
        <Text variant="label" color="textSecondary">
          {accepted.share_location_hint}
        </Text>
        {sharing.hasDocument && (
          <TextLink onPress={readMore} style={styles.more} testID="perf-accepted-eta-read">
            {legal.eta_consent_read}
          </TextLink>
        )}
      </View>
      <Switch
        value={sharing.isOn}
        disabled={sharing.isSaving}
        onValueChange={sharing.change}
        aria-label={accepted.share_location_label}
        testID="perf-accepted-share-location"
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", alignItems: "flex-start", gap: space.row },
  text: { flex: 1, gap: 4 },
  more: { ...typography.label, alignSelf: "flex-start", paddingVertical: 6 },
});
