import { Suspense } from "react";
import { View } from "react-native";
import { lazyOnline } from "../web/lazyOnline";
import type { PdfViewProps } from "./pdfView.types";

/** The library is large, and most visits open no document. */
const PdfPages = lazyOnline(() => import("./pdfPages.web"));

export function PdfView(props: PdfViewProps) {
  return (
    <Suspense fallback={<View style={props.style} />}>
      <PdfPages {...props} />
    </Suspense>
  );
}
