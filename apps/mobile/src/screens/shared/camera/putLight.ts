import { writePhoto } from "#/platform/pictures/writePhoto";
import { discardFile } from "#/platform/storage/discardFile";

/** Light enough for a weak line, while a paper's smallest letters can still be read. */
const size = { maxSide: 2000, quality: 0.8 };

/** Brings a light copy of a paper's photo to the marketplace, and leaves the photo as it is. */
export async function putLight(
  uri: string,
  put: (uri: string) => Promise<string>,
): Promise<string> {
  const light = await writePhoto({ uri }, size).catch(() => null);
  return light ? put(light.uri).finally(() => discardFile(light.uri)) : put(uri);
}
