import type { PhotoRequest, PickedPhoto } from "./photoPicker.types";

/** Without its size, that is looked up first. */
type Picture = { uri: string; width?: number; height?: number };

/** Writes a picture file as an upright JPEG of the requested size. */
export type WritePhoto = (picture: Picture, request: PhotoRequest) => Promise<PickedPhoto>;
