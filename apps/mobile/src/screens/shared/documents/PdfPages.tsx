import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { PdfView } from "#/platform/pdf/pdfView";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { useTheme } from "#/ui/theme";

type Props = {
  /** A file of this device. */
  uri: string;
  /** Also called for the first page, once the document is laid out. */
  onPageChanged: (page: number, count: number) => void;
  onError: () => void;
};

export function PdfPages({ uri, onPageChanged, onError }: Props) {
  const { colors } = useTheme();
  const [laidOut, setLaidOut] = useState<string>();
  return (
    <View style={styles.whole}>
      <PdfView
        uri={uri}
        onLoaded={(count) => {
          setLaidOut(uri);
          onPageChanged(1, count);
        }}
        onPageChanged={onPageChanged}
        onFailed={onError}
        style={[styles.whole, { backgroundColor: colors.surface }]}
        testID="pdf-pages"
      />
      {laidOut !== uri && (
        <View style={styles.waiting}>
          <LoadingIndicator size="large" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  waiting: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
});
