/*
 * Draws a picture from coloured boxes and encodes it as PNG without an image library. picture
 * paints the boxes into raw rows, compresses them with zlib and wraps the parts in chunks.
 */
import { crc32, deflateSync } from "node:zlib";

type Colour = [red: number, green: number, blue: number];
type Box = { colour: Colour; left: number; top: number; width: number; height: number };

const WIDTH = 480;
const HEIGHT = 360;

const box = (colour: Colour, left: number, top: number, width: number, height: number): Box => ({
  colour,
  left,
  top,
  width,
  height,
});

/** A room with a cupboard, a plant and a window, drawn with boxes. */
const ROOM: Box[] = [
  box([214, 205, 190], 0, 0, WIDTH, HEIGHT),
  box([160, 122, 84], 0, 270, WIDTH, 90),
  box([196, 222, 240], 300, 50, 130, 120),
  box([250, 250, 248], 362, 50, 6, 120),
  box([120, 84, 56], 60, 70, 170, 210),
  box([148, 106, 72], 66, 76, 77, 198),
  box([148, 106, 72], 147, 76, 77, 198),
  box([230, 220, 200], 134, 165, 5, 24),
  box([230, 220, 200], 151, 165, 5, 24),
  box([96, 140, 88], 335, 195, 56, 62),
  box([176, 92, 64], 345, 255, 36, 34),
];

/**
 * Frames one PNG chunk: length, type, data, checksum. The length counts the data alone, while the
 * CRC covers the type too, so IEND has length 0 but still a checksum.
 */
function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, "latin1"), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
}

/** A drawn picture that serves as a photo, as a PNG file. */
export function picture(boxes: Box[] = ROOM): Buffer {
  // Each row opens with a filter byte, left at 0 for no filter, so a row takes 1 + 480 * 3 = 1441
  // bytes.
  const stride = 1 + WIDTH * 3;
  const pixels = Buffer.alloc(stride * HEIGHT);
  // Later boxes cover earlier ones. Right and bottom edges are clipped; left and top must not be
  // negative.
  for (const { colour, left, top, width, height } of boxes) {
    for (let y = top; y < Math.min(top + height, HEIGHT); y++) {
      for (let x = left; x < Math.min(left + width, WIDTH); x++) {
        pixels.set(colour, y * stride + 1 + x * 3);
      }
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(WIDTH, 0);
  header.writeUInt32BE(HEIGHT, 4);
  // 8 bits a channel, three colours.
  header.set([8, 2], 8);
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    chunk("IHDR", header),
    chunk("IDAT", deflateSync(pixels)),
    chunk("IEND", Buffer.alloc(0)),
  ]);
}
