import { writePhoto } from "#/platform/pictures/writePhoto";
import { discardFile } from "#/platform/storage/discardFile";

/** Small enough for a weak line, yet a document's smallest letters stay readable. */
const size = { maxSide: 2000, quality: 0.8 };

/** Uploads a smaller copy of a document's photo. The photo itself stays as it is. */
export async function putLight(
  uri: string,
  put: (uri: string) => Promise<string>,
): Promise<string> {
  const light = await writePhoto({ uri }, size).catch(() => null);
  return light ? put(light.uri).finally(() => discardFile(light.uri)) : put(uri);
}
