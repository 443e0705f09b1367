/*
 * Lists the legal documents in force and opens the chosen one. `Loaded` wraps the query and hands
 * its data to the render function, which draws a row for each document or a text for an empty
 * list.
 */
import { useNavigation } from "@react-navigation/native";
import { useCurrentPolicies } from "#/api/legalDocuments";
import { legal } from "#/i18n/ru/legal";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { EmptyList } from "#/ui/loaded/EmptyList";
import { Loaded } from "#/ui/loaded/Loaded";

const texts = legal.legal_docs;

export function LegalDocsScreen() {
  const navigation = useNavigation();
  return (
    <InnerScreen title={texts.title} backTestID="legal-docs-back">
      <Loaded query={useCurrentPolicies()}>
        {({ items }) => (
          <ScreenScroll testID="legal-docs-list">
            <Text variant="secondary" color="textSecondary">
              {texts.subtitle}
            </Text>
            {items.length === 0 && <EmptyList text={texts.empty} />}
            <Rows>
              {items.map(({ docType, version }) => {
                // The label goes along as a route param, so the document's screen has a heading
                // before the document itself has loaded. `docType` is also the row's key, so the
                // list should hold one item for each type.
                const title = legal.doc_type_labels[docType];
                return (
                  <Row
                    key={docType}
                    icon="file-text"
                    title={title}
                    hint={`Версия ${version}`}
                    onPress={() => navigation.navigate("PolicyDoc", { docType, title })}
                    testID={`legal-docs-item-${docType}`}
                  />
                );
              })}
            </Rows>
          </ScreenScroll>
        )}
      </Loaded>
    </InnerScreen>
  );
}
