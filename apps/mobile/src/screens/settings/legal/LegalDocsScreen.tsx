import type { LegalDocumentSummary } from "@quorvel/contract/legal-documents";
import { useNavigation } from "@react-navigation/native";
import { FlatList, Pressable, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useCurrentPolicies } from "../../../api/legalDocuments";
import { useTheme } from "../../../app/theme";
import { ruStrings } from "../../../i18n/ruStrings";
import { Card } from "../../../ui/kit/Card";
import { Icon } from "../../../ui/kit/Icon";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { LoadingIndicator } from "../../../ui/kit/LoadingIndicator";
import { Text } from "../../../ui/kit/Text";
import { radius, space } from "../../../ui/metrics";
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
  const { colors } = useTheme();
  const title = ruStrings.legal.doc_type_labels[docType];
  return (
    <Pressable
      role="button"
      onPress={() => navigation.navigate("PolicyDoc", { docType, title })}
      testID={`legal-docs-item-${docType}`}
      style={({ pressed }) => [styles.pressable, pressed && styles.pressed]}
    >
      <Card style={styles.row}>
        <View style={styles.text}>
          <Text>{title}</Text>
          <Text variant="label" color="textSecondary">{`Версия ${version}`}</Text>
        </View>
        <Icon name="chevron-right" color={colors.textTertiary} />
      </Card>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  list: { padding: space.screen, gap: space.item },
  subtitle: { marginBottom: space.item },
  empty: { paddingVertical: 48, textAlign: "center" },
  pressable: { borderRadius: radius.card },
  pressed: { opacity: 0.7 },
  row: { flexDirection: "row", alignItems: "center", gap: 12, paddingVertical: 12 },
  text: { flex: 1, gap: 2 },
});
