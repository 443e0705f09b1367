import { StyleSheet, View } from "react-native";
import Pdf from "react-native-pdf";
import type { PdfViewProps } from "./pdfView.types";

export function PdfView({ uri, onLoaded, onPageChanged, onFailed, style, testID }: PdfViewProps) {
  // Around the pages the library draws a ground of its own, light grey unless told.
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
        // In place of a percentage: the file is here already.
        renderActivityIndicator={() => <View />}
        style={{ flex: 1, ...(backgroundColor !== undefined && { backgroundColor }) }}
      />
    </View>
  );
}
