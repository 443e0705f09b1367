import { StyleSheet } from "react-native";
import { PdfView } from "../../../platform/pdf/pdfView";
import { useTheme } from "../../../ui/theme";

type Props = {
  /** A file of this device. */
  uri: string;
  /** Also tells the first page, once the document is laid out. */
  onPageChanged: (page: number, count: number) => void;
  onError: () => void;
};

export function PdfPages({ uri, onPageChanged, onError }: Props) {
  const { colors } = useTheme();
  return (
    <PdfView
      uri={uri}
      onLoaded={(count) => onPageChanged(1, count)}
      onPageChanged={onPageChanged}
      onFailed={onError}
      style={[styles.whole, { backgroundColor: colors.surface }]}
      testID="pdf-pages"
    />
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
