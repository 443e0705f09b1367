import { View } from "react-native";
import Pdf from "react-native-pdf";
import type { PdfViewProps } from "./pdfView.types";

export function PdfView({ uri, onLoaded, onPageChanged, onFailed, style, testID }: PdfViewProps) {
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
        style={{ flex: 1 }}
      />
    </View>
  );
}
