import { ImageManipulator, type ImageManipulatorContext, SaveFormat } from "expo-image-manipulator";
import type { CropImage } from "./imageCrop.types";

// The browser's type check reads this file, too, and there the library's types are wrong.
const library = ImageManipulator as unknown as {
  manipulate: (uri: string) => ImageManipulatorContext;
};

export const cropImage: CropImage = async (uri, choose) => {
  const work = library.manipulate(uri);
  const picture = await work.renderAsync();
  try {
    const crop = choose({ width: picture.width, height: picture.height });
    if (!crop) return null;
    work.crop({ originX: crop.offset.x, originY: crop.offset.y, ...crop.size });
    const part = await work.renderAsync();
    const saved = await part.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 });
    part.release();
    return saved.uri;
  } finally {
    // A photo takes some 50 MB of memory.
    picture.release();
    work.release();
  }
};
