import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Text } from "#/ui/kit/Text";
import { LoadFailed } from "#/ui/loaded/LoadFailed";
import { space } from "#/ui/metrics";
import { PdfPages } from "./PdfPages";
import type { FoundFile } from "./useFoundFile";

type Props = {
  title: string;
  document: FoundFile;
  loadingText: string;
  failedText: string;
  /** The button that shares the document, at the end of the header. */
  share: ReactNode;
  backTestID?: string;
};

/** Shows a PDF on a screen of its own, page by page. */
export function DocumentViewer(props: Props) {
  const { title, document, loadingText, failedText, share, backTestID } = props;
  const { file, failed, onFailed, retry } = document;
  return (
    <InnerScreen title={title} backTestID={backTestID} trailing={share}>
      {file && <Pages key={file} file={file} onFailed={onFailed} />}
      {failed && <LoadFailed text={failedText} onRetry={retry} />}
      {!file && !failed && (
        <View style={styles.loading}>
          <LoadingIndicator size="large" />
          <Text color="textSecondary">{loadingText}</Text>
        </View>
      )}
    </InnerScreen>
  );
}

function Pages({ file, onFailed }: { file: string; onFailed: () => void }) {
  const { bottom } = useSafeAreaInsets();
  const [place, setPlace] = useState<{ page: number; count: number }>();
  return (
    <>
      <PdfPages
        uri={file}
        onPageChanged={(page, count) => setPlace({ page, count })}
        onError={onFailed}
      />
      {place && (
        <Text
          variant="label"
          color="textSecondary"
          style={[styles.counter, { paddingBottom: bottom + space.item }]}
        >
          {`${place.page} / ${place.count}`}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  loading: { flex: 1, alignItems: "center", justifyContent: "center", gap: space.item },
  counter: { paddingTop: space.item, textAlign: "center" },
});
