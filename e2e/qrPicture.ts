import { crc32, deflateSync } from "node:zlib";
import { toQR } from "toqr";

const pixelsEach = 8;
const margin = 4;

/** A PNG with a QR code, as a photo from the gallery would show it. */
export function qrPicture(text: string): Buffer {
  const code = toQR(text);
  const modules = Math.sqrt(code.length);
  const side = (modules + 2 * margin) * pixelsEach;
  const rows = Buffer.alloc(side * (side + 1), 255);
  for (let y = 0; y < side; y += 1) {
    // A PNG's row begins with the number of its filter: 0 means none.
    rows[y * (side + 1)] = 0;
    for (let x = 0; x < side; x += 1) {
      const [column, row] = [x, y].map((at) => Math.floor(at / pixelsEach) - margin);
      if (column === undefined || row === undefined) continue;
      const inside = Math.min(column, row) >= 0 && Math.max(column, row) < modules;
      if (inside && code[row * modules + column]) rows[y * (side + 1) + x + 1] = 0;
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(side, 0);
  header.writeUInt32BE(side, 4);
  header[8] = 8;
  return Buffer.concat([
    Buffer.from("\x89PNG\r\n\x1a\n", "latin1"),
    chunk("IHDR", header),
    chunk("IDAT", deflateSync(rows)),
    chunk("IEND", Buffer.alloc(0)),
  ]);
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, "latin1"), data]);
  const whole = Buffer.alloc(body.length + 8);
  whole.writeUInt32BE(data.length, 0);
  body.copy(whole, 4);
  whole.writeUInt32BE(crc32(body), body.length + 4);
  return whole;
}
