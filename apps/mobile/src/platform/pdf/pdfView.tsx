import { StyleSheet, View } from "react-native";
import Pdf from "react-native-pdf";
import type { PdfViewProps } from "./pdfView.types";

export function PdfView({ uri, onLoaded, onPageChanged, onFailed, style, testID }: PdfViewProps) {
  // The library paints the space around the pages light grey unless it gets another colour.
  const backgroundColor = StyleSheet.flatten(style)?.backgroundColor;
  return (
    <View style={style} testID={testID}>
      <Pdf
        source={{ uri }}
        fitPolicy={0}
        minScale={1}
        maxScale={5}
        enableAnnotationRendering={false}
        trustAllCerts={false}
        onLoadComplete={(pages) => onLoaded(pages)}
        onPageChanged={onPageChanged}
        onError={onFailed}
        onPressLink={() => {}}
        // Hides the library's loading percentage: the file is already on this device.
        renderActivityIndicator={() => <View />}
        style={{ flex: 1, ...(backgroundColor !== undefined && { backgroundColor }) }}
      />
    </View>
  );
}
