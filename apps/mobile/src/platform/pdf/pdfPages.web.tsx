import { getDocument, type PDFDocumentProxy, PDFWorker } from "pdfjs-dist";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { View } from "react-native";
import { files } from "../storage/files";
import { PdfPage } from "./pdfPage.web";
import type { PdfViewProps } from "./pdfView.types";

const largestZoom = 5;
const tappedZoom = 2.5;

export default function PdfPages(props: PdfViewProps) {
  const { uri, onLoaded, onPageChanged, onFailed, style, testID } = props;
  const [pdf, setPdf] = useState<PDFDocumentProxy>();
  const [zoom, setZoom] = useState(1);
  const window = useRef<HTMLDivElement>(null);
  const page = useRef(0);

  const show = useEffectEvent((opened: PDFDocumentProxy) => {
    setPdf(opened);
    onLoaded(opened.numPages);
  });
  const fail = useEffectEvent(onFailed);
  useEffect(() => {
    let left = false;
    const document = openPdf(uri);
    document.opened.then(
      (opened) => left || show(opened),
      (error) => left || fail(error),
    );
    return () => {
      left = true;
      document.close();
    };
  }, [uri]);

  const tellPage = () => {
    const sheets = [...(window.current?.querySelectorAll("canvas") ?? [])];
    const middle = (window.current?.getBoundingClientRect().top ?? 0) + 1;
    const seen = sheets.findIndex((sheet) => sheet.getBoundingClientRect().bottom > middle) + 1;
    if (!seen || seen === page.current) return;
    page.current = seen;
    onPageChanged(seen, sheets.length);
  };

  return (
    <View style={style} testID={testID}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: gestures of a picture, as on a phone */}
      <div
        ref={window}
        onScroll={tellPage}
        onDoubleClick={() => setZoom(zoom > 1 ? 1 : tappedZoom)}
        onWheel={({ ctrlKey, deltaY }) => {
          if (ctrlKey) setZoom(Math.min(largestZoom, Math.max(1, zoom * 2 ** (-deltaY / 300))));
        }}
        style={{ position: "absolute", inset: 0, overflow: "auto" }}
      >
        <div style={{ width: `${zoom * 100}%` }}>
          {pdf &&
            numbersTo(pdf.numPages).map((number) => (
              <PdfPage key={number} pdf={pdf} number={number} onDrawn={tellPage} />
            ))}
        </div>
      </div>
    </View>
  );
}

const numbersTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);

/** Reads the document in a worker, whose script the bundler packs with the application. */
function openPdf(uri: string) {
  const port = new Worker(new URL("pdfjs-dist/build/pdf.worker.min.mjs", location.href));
  const worker = PDFWorker.create({ port });
  const opened = files
    .read(uri)
    .then((data) => getDocument({ data, worker, enableXfa: false }).promise);
  return {
    opened,
    close() {
      worker.destroy();
      port.terminate();
    },
  };
}
