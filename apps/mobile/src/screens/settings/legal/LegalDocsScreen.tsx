import type { LegalDocumentSummary } from "@quorvel/contract/legal-documents";
import { useNavigation } from "@react-navigation/native";
import { FlatList, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useCurrentPolicies } from "../../../api/legalDocuments";
import { ruStrings } from "../../../i18n/ruStrings";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { LinkRow } from "../../../ui/kit/LinkRow";
import { LoadingIndicator } from "../../../ui/kit/LoadingIndicator";
import { Text } from "../../../ui/kit/Text";
import { space } from "../../../ui/metrics";
import { LoadFailed } from "../../../ui/notices/LoadFailed";

const texts = ruStrings.legal.legal_docs;

export function LegalDocsScreen() {
  const { data, isPending, isFetching, refetch } = useCurrentPolicies();
  const { bottom } = useSafeAreaInsets();
  return (
    <InnerScreen title={texts.title} backTestID="legal-docs-back">
      {data ? (
        <FlatList
          data={data.items}
          keyExtractor={({ docType }) => docType}
          renderItem={({ item }) => <DocumentRow document={item} />}
          ListHeaderComponent={
            <Text variant="secondary" color="textSecondary" style={styles.subtitle}>
              {texts.subtitle}
            </Text>
          }
          ListEmptyComponent={<Text style={styles.empty}>{texts.empty}</Text>}
          contentContainerStyle={[styles.list, { paddingBottom: bottom + space.screen }]}
          testID="legal-docs-list"
        />
      ) : isPending || isFetching ? (
        <LoadingIndicator fullScreen />
      ) : (
        <LoadFailed onRetry={() => void refetch()} />
      )}
    </InnerScreen>
  );
}

function DocumentRow({ document: { docType, version } }: { document: LegalDocumentSummary }) {
  const navigation = useNavigation();
  const title = ruStrings.legal.doc_type_labels[docType];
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
  empty: { paddingVertical: 48, textAlign: "center" },
});
