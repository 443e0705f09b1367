import { useNavigation } from "@react-navigation/native";
import { StyleSheet, View } from "react-native";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "../../../api/legalDocuments";
import { legal } from "../../../i18n/ru/legal";
import { Card } from "../../../ui/kit/Card";
import { Switch } from "../../../ui/kit/Switch";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { size, space } from "../../../ui/metrics";
import { useMarketingConsentStore } from "./marketingConsent";

const docType = "marketing_consent";

export function MarketingConsentRow() {
  const navigation = useNavigation();
  const { enabled, setEnabled } = useMarketingConsentStore();
  const document = useLegalDocumentCurrent(docType).data;
  const accept = useAcceptLegalDocument();

  const change = (on: boolean) => {
    setEnabled(on);
    if (on && document) accept.mutate({ docType, version: document.version });
  };
  const read = () =>
    navigation.navigate("PolicyDoc", { docType, title: legal.doc_type_labels[docType] });

  return (
    <Card style={styles.row}>
      <View style={styles.text}>
        <Text variant="secondaryStrong">{legal.marketing_consent_label}</Text>
        <Text variant="label" color="textSecondary">
          {legal.marketing_consent_hint}
        </Text>
        {document && (
          <Touchable role="link" onPress={read} testID="notif-marketing-read" style={styles.link}>
            <Text variant="label" color="brandPrimary">
              {legal.marketing_consent_read}
            </Text>
          </Touchable>
        )}
      </View>
      <Switch
        value={enabled}
        onValueChange={change}
        aria-label={legal.marketing_consent_label}
        testID="notif-marketing-toggle"
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.row, paddingVertical: space.row },
  text: { flex: 1, gap: 2 },
  link: {
    alignSelf: "flex-start",
    minHeight: size.touch,
    justifyContent: "center",
    // The press target reaches into the card's own space.
    marginBottom: -space.row,
  },
});
