/**
 * A photo's place and time stand in a block of its file (EXIF), which is lost when the picture is
 * written anew. These functions carry the block over as it is.
 */

type Bytes = Uint8Array<ArrayBuffer>;

const ORIENTATION = 0x0112;

/** Gives `photo` with the block of `original`, or unchanged when `original` has none. */
export function withExifOf(original: Bytes, photo: Bytes): Bytes {
  const block = findExif(original);
  if (!block || !isJpeg(photo)) return photo;
  const both = new Uint8Array(photo.length + block.length);
  both.set(photo.subarray(0, 2));
  both.set(asUpright(block), 2);
  both.set(photo.subarray(2), 2 + block.length);
  return both;
}

const isJpeg = (file: Bytes) => file[0] === 0xff && file[1] === 0xd8;
const viewOf = (bytes: Bytes) => new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);

/** A copy of the whole segment, with its marker and length. */
function findExif(file: Bytes): Bytes | undefined {
  if (!isJpeg(file)) return undefined;
  const view = viewOf(file);
  for (let at = 2; at + 10 <= file.length; ) {
    const marker = view.getUint16(at);
    const length = view.getUint16(at + 2);
    // Here the picture's data begin, or the file is damaged.
    if (marker < 0xff01 || marker === 0xffda || length < 2) return undefined;
    const end = at + 2 + length;
    const isExif = marker === 0xffe1 && view.getUint32(at + 4) === 0x45786966;
    if (isExif) return end <= file.length ? file.slice(at, end) : undefined;
    at = end;
  }
  return undefined;
}

/**
 * Marks the photo as upright: it was turned when it was written anew, and a viewer must not turn it
 * again.
 */
function asUpright(block: Bytes): Bytes {
  const view = viewOf(block);
  const start = 10;
  try {
    const little = view.getUint16(start) === 0x4949;
    const directory = start + view.getUint32(start + 4, little);
    const entries = view.getUint16(directory, little);
    for (let entry = 0; entry < entries; entry += 1) {
      const at = directory + 2 + entry * 12;
      if (view.getUint16(at, little) === ORIENTATION) view.setUint16(at + 8, 1, little);
    }
  } catch {
    // The list of entries is damaged. Programs that read the photo will notice it, too.
  }
  return block;
}
