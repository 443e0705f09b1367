import { File } from "expo-file-system";
import { ImageManipulator, SaveFormat } from "expo-image-manipulator";
import { Image } from "react-native";
import { withExifOf } from "./exif";
import { fitWithin } from "./fitWithin";
import type { WritePhoto } from "./writePhoto.types";

export const writePhoto: WritePhoto = async (picture, { maxSide, quality, keepExif = false }) => {
  const size = await sizeOf(picture);
  const work = ImageManipulator.manipulate(picture.uri);
  const { width, height } = fitWithin(size, maxSide);
  if (width > 0 && width < size.width) work.resize({ width, height });
  const drawn = await work.renderAsync();
  try {
    const saved = await drawn.saveAsync({ format: SaveFormat.JPEG, compress: quality });
    const file = new File(saved.uri);
    if (keepExif) {
      const original = new Uint8Array(await new File(picture.uri).arrayBuffer());
      file.write(withExifOf(original, new Uint8Array(await file.arrayBuffer())));
    }
    const { uri, width: wide, height: high } = saved;
    return { uri, mimeType: "image/jpeg", width: wide, height: high, fileSize: file.size };
  } finally {
    // A photo takes some 50 MB of memory.
    drawn.release();
    work.release();
  }
};

const sizeOf = async ({ uri, width, height }: Parameters<WritePhoto>[0]) =>
  width && height ? { width, height } : Image.getSize(uri);
