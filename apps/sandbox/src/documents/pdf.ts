import { createRequire } from "node:module";
import PDFDocument from "pdfkit";

const fonts = createRequire(import.meta.url);
const fontFile = (name: string) => fonts.resolve(`dejavu-fonts-ttf/ttf/${name}.ttf`);

export type Section = { title: string; rows: [label: string, value: string | null][] };

const LABEL_WIDTH = 170;
const MARGIN = 48;

/** Lays out titled tables on A4. The same content always gives the same bytes. */
export function pdfOf(
  { title, about, sections }: { title: string; about: string; sections: Section[] },
  createdAt: string,
): Promise<Buffer> {
  const pdf = new PDFDocument({
    size: "A4",
    margin: MARGIN,
    info: { Title: title, Author: "Кворвел", CreationDate: new Date(createdAt) },
    lang: "ru",
  });
  pdf.registerFont("plain", fontFile("DejaVuSans"));
  pdf.registerFont("bold", fontFile("DejaVuSans-Bold"));
  const width = pdf.page.width - 2 * MARGIN;
  const room = () => pdf.page.height - MARGIN - pdf.y;

  pdf.font("bold").fontSize(15).text(title, { width });
  pdf.font("plain").fontSize(9).fillColor("#555555").text(about, { width });
  for (const { title: heading, rows } of sections) {
    if (room() < 70) pdf.addPage();
    pdf.moveDown(1).font("bold").fontSize(11).fillColor("#111111").text(heading, MARGIN, undefined);
    pdf.moveDown(0.3);
    for (const [label, value] of rows) {
      const text = value || "—";
      pdf.font("plain").fontSize(9);
      const height = Math.max(
        pdf.heightOfString(label, { width: LABEL_WIDTH - 10 }),
        pdf.heightOfString(text, { width: width - LABEL_WIDTH }),
      );
      if (room() < height + 8) pdf.addPage();
      const top = pdf.y + 3;
      pdf.fillColor("#555555").text(label, MARGIN, top, { width: LABEL_WIDTH - 10 });
      pdf
        .fillColor("#111111")
        .text(text, MARGIN + LABEL_WIDTH, top, { width: width - LABEL_WIDTH });
      const bottom = top + height + 4;
      pdf
        .moveTo(MARGIN, bottom)
        .lineTo(MARGIN + width, bottom)
        .lineWidth(0.5)
        .stroke("#cccccc");
      pdf.x = MARGIN;
      pdf.y = bottom;
    }
  }
  const chunks: Buffer[] = [];
  return new Promise((resolve, reject) => {
    pdf.on("data", (chunk: Buffer) => chunks.push(chunk));
    pdf.on("end", () => resolve(Buffer.concat(chunks)));
    pdf.on("error", reject);
    pdf.end();
  });
}
