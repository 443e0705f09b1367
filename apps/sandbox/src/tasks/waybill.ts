import { createHash } from "node:crypto";
import type { TaskWaybillResponse } from "@quorvel/contract";
import type { World } from "../world";
import type { Task } from "./task";

/** A one-page document in the letters that every reader has built in. */
function pdf(lines: string[]): Buffer {
  const text = lines.map((line) => `(${line.replace(/[()\\]/g, "")}) Tj T*`).join(" ");
  const content = `BT /F1 14 Tf 24 TL 60 780 Td ${text} ET`;
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    "<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>",
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>",
  ];
  let file = "%PDF-1.4\n";
  const offsets = objects.map((object, at) => {
    const offset = file.length;
    file += `${at + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, "0")} 00000 n \n`;
  });
  const table = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join("")}`;
  file += `trailer << /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${table}\n%%EOF\n`;
  return Buffer.from(file, "latin1");
}

const EDITIONS = { accepted: 1, in_transit: 2, completed: 3 } as const;

export function waybillOf({ objects }: World, { record, route }: Task): TaskWaybillResponse {
  const reason = record.completedAt ? "completed" : record.startedAt ? "in_transit" : "accepted";
  const edition = EDITIONS[reason];
  const document = pdf([
    `Waybill P-${record.id.slice(0, 8)}, edition ${edition}`,
    `Route points: ${route.length}`,
  ]);
  const key = `waybills/${record.id}/${edition}.pdf`;
  objects.store(key, "application/pdf", document);
  return {
    edition,
    reason,
    generatedAt: record.completedAt ?? record.startedAt ?? record.acceptedAt ?? record.createdAt,
    pdfSha256: createHash("sha256").update(document).digest("hex"),
    downloadUrl: objects.url(key),
  };
}
