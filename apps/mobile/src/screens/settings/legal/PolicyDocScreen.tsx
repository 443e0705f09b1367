import { StackActions, useNavigation } from "@react-navigation/native";
import { StyleSheet, View } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";
import {
  isMissing,
  useAcceptLegalDocument,
  useLegalDocumentCurrent,
  useLegalDocumentVersion,
  useLegalDocumentVersions,
} from "#/api/legalDocuments";
import { legal } from "#/i18n/ru/legal";
import { useParams } from "#/navigation/useParams";
import { showFailure } from "#/ui/dialog/showFailure";
import { BottomBar } from "#/ui/kit/BottomBar";
import { Button } from "#/ui/kit/Button";
import { ScreenHeader } from "#/ui/kit/ScreenHeader";
import { useGoBack } from "#/ui/kit/useGoBack";
import { Loaded } from "#/ui/loaded/Loaded";
import { heldData } from "#/ui/loaded/reading";
import { NoticeState } from "#/ui/notices/NoticeState";
import { DocumentText } from "./DocumentText";

const texts = legal.policy_doc;

/** One document: the edition in force, or the one that the route names. */
export function PolicyDocScreen() {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const { docType, version, acceptable, ...params } = useParams("PolicyDoc");
  // A document that has to be accepted has often just got a new edition: a kept one is outdated.
  const current = useLegalDocumentCurrent(docType, !version, acceptable ? 0 : undefined);
  const edition = useLegalDocumentVersion(docType, version);
  const history = useLegalDocumentVersions(docType).data?.items ?? [];
  const accept = useAcceptLegalDocument();

  const shown = version ? edition : current;
  const document = heldData(shown);
  const title = params.title ?? document?.title ?? legal.doc_type_labels[docType];
  const archived = history.filter(({ status }) => status === "archived");

  return (
    // iOS shows it as a card that begins below the status bar, which the insets' hook doesn't notice.
    <SafeAreaView edges={["top"]} style={styles.screen}>
      <ScreenHeader title={title} />
      <View style={styles.screen}>
        {isMissing(shown.error) ? (
          <NoticeState icon="clock" title={texts.not_found_title} body={texts.not_found_body} />
        ) : (
          <Loaded query={shown} retryTestID="policy-doc-retry">
            {(edition) => (
              <DocumentText
                document={edition}
                isArchived={archived.some((each) => each.version === version)}
                history={version ? [] : archived}
                onOpenEdition={(earlier) =>
                  navigation.dispatch(
                    StackActions.push("PolicyDoc", { docType, title, version: earlier }),
                  )
                }
              />
            )}
          </Loaded>
        )}
      </View>
      <BottomBar>
        {/* Only `true` counts: a link from outside brings a text, and must not ask to accept. */}
        {acceptable === true && document && (
          <Button
            label={texts.accept}
            disabled={shown.isError}
            loading={accept.isPending || shown.isFetching}
            onPress={() =>
              accept.mutate(
                { docType, version: document.version },
                { onSuccess: goBack, onError: showFailure },
              )
            }
            testID="policy-doc-accept"
          />
        )}
        <Button
          label={texts.close}
          variant="secondary"
          onPress={goBack}
          testID="policy-doc-close"
        />
      </BottomBar>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
