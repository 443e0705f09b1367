import type { PhotoRequest, PickedPhoto } from "./photoPicker.types";

/** A missing size is read from the file. */
type Picture = { uri: string; width?: number; height?: number };

/** Writes a picture file as an upright JPEG of the requested size. */
export type WritePhoto = (picture: Picture, request: PhotoRequest) => Promise<PickedPhoto>;
