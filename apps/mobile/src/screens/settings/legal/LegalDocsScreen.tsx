import type { LegalDocumentSummary } from "@quorvel/contract/legal-documents";
import { useNavigation } from "@react-navigation/native";
import { FlatList, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useCurrentPolicies } from "../../../api/legalDocuments";
import { legal } from "../../../i18n/ru/legal";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { LinkRow } from "../../../ui/kit/LinkRow";
import { Text } from "../../../ui/kit/Text";
import { EmptyList } from "../../../ui/loaded/EmptyList";
import { Loaded } from "../../../ui/loaded/Loaded";
import { space } from "../../../ui/metrics";

const texts = legal.legal_docs;

export function LegalDocsScreen() {
  const policies = useCurrentPolicies();
  const { bottom } = useSafeAreaInsets();
  return (
    <InnerScreen title={texts.title} backTestID="legal-docs-back">
      <Loaded query={policies}>
        {({ items }) => (
          <FlatList
            data={items}
            keyExtractor={({ docType }) => docType}
            renderItem={({ item }) => <DocumentRow document={item} />}
            ListHeaderComponent={
              <Text variant="secondary" color="textSecondary" style={styles.subtitle}>
                {texts.subtitle}
              </Text>
            }
            ListEmptyComponent={<EmptyList text={texts.empty} />}
            contentContainerStyle={[styles.list, { paddingBottom: bottom + space.screen }]}
            testID="legal-docs-list"
          />
        )}
      </Loaded>
    </InnerScreen>
  );
}

function DocumentRow({ document: { docType, version } }: { document: LegalDocumentSummary }) {
  const navigation = useNavigation();
  const title = legal.doc_type_labels[docType];
  return (
    <LinkRow
      title={title}
      hint={`Версия ${version}`}
      onPress={() => navigation.navigate("PolicyDoc", { docType, title })}
      testID={`legal-docs-item-${docType}`}
    />
  );
}

const styles = StyleSheet.create({
  list: { padding: space.screen, gap: space.item },
  subtitle: { marginBottom: space.item },
});
