import { crc32 } from "node:zlib";

export type Entry = { name: string; bytes: Buffer };

const UTF8_NAMES = 0x0800;
/** 1 January 1980. The format needs some date. */
const NO_DATE = 0x21;

function record(
  signature: number,
  size: number,
  fields: [at: number, value: number, long?: true][],
) {
  const bytes = Buffer.alloc(size);
  bytes.writeUInt32LE(signature, 0);
  for (const [at, value, long] of fields) {
    if (long) bytes.writeUInt32LE(value, at);
    else bytes.writeUInt16LE(value, at);
  }
  return bytes;
}

/** Makes an archive without compression. */
export function zip(entries: Entry[]): Buffer {
  const files: Buffer[] = [];
  const index: Buffer[] = [];
  let offset = 0;
  for (const { name, bytes } of entries) {
    const title = Buffer.from(name);
    const crc = crc32(bytes);
    const size = bytes.length;
    const file = Buffer.concat([
      record(0x04034b50, 30, [
        [4, 20],
        [6, UTF8_NAMES],
        [12, NO_DATE],
        [14, crc, true],
        [18, size, true],
        [22, size, true],
        [26, title.length],
      ]),
      title,
      bytes,
    ]);
    const entry = record(0x02014b50, 46, [
      [4, 20],
      [6, 20],
      [8, UTF8_NAMES],
      [14, NO_DATE],
      [16, crc, true],
      [20, size, true],
      [24, size, true],
      [28, title.length],
      [42, offset, true],
    ]);
    files.push(file);
    index.push(entry, title);
    offset += file.length;
  }
  const listed = Buffer.concat(index);
  const end = record(0x06054b50, 22, [
    [8, entries.length],
    [10, entries.length],
    [12, listed.length, true],
    [16, offset, true],
  ]);
  return Buffer.concat([...files, listed, end]);
}
