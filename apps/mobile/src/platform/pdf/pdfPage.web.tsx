import { AnnotationMode, type PDFDocumentProxy } from "pdfjs-dist";
import { useEffect, useEffectEvent, useRef } from "react";

/** Sharp on a phone's screen, and still readable when enlarged. */
const pixelsAcross = 1600;

type Props = { pdf: PDFDocumentProxy; number: number; onDrawn: () => void };

export function PdfPage({ pdf, number, onDrawn }: Props) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const tell = useEffectEvent(onDrawn);

  useEffect(() => {
    const sheet = canvas.current;
    if (!sheet) return;
    const draw = async () => {
      const page = await pdf.getPage(number);
      const scale = pixelsAcross / page.getViewport({ scale: 1 }).width;
      const viewport = page.getViewport({ scale });
      sheet.width = viewport.width;
      sheet.height = viewport.height;
      await page.render({ canvas: sheet, viewport, annotationMode: AnnotationMode.DISABLE })
        .promise;
      tell();
    };
    // Pages of long documents are drawn when they come near the visible part.
    const observer = new IntersectionObserver(
      ([seen]) => {
        if (!seen?.isIntersecting) return;
        observer.disconnect();
        // The document may be closed meanwhile.
        void draw().catch(() => {});
      },
      { rootMargin: "100%" },
    );
    observer.observe(sheet);
    return () => observer.disconnect();
  }, [pdf, number]);

  return (
    <canvas
      ref={canvas}
      width={210}
      height={297}
      style={{ display: "block", width: "100%", marginBottom: 8, background: "white" }}
    />
  );
}
