export type Size = { width: number; height: number };

/** A part of a picture, in whole pixels. */
export type Crop = { offset: { x: number; y: number }; size: Size };

/**
 * Writes a part of a picture file as a JPEG of its own and gives its address. `choose` names the
 * part, knowing the picture's size in pixels as it is shown; null leaves everything as it is.
 */
export type CropImage = (
  uri: string,
  choose: (picture: Size) => Crop | null,
) => Promise<string | null>;
