export type PickedPhoto = {
  /** "file://…" on a phone, "blob:…" in a browser: good until the application ends. */
  uri: string;
  mimeType: string;
  width: number;
  height: number;
  /** In bytes; 0 when unknown. */
  fileSize: number;
};

export type PhotoRequest = {
  /** The longer side in pixels at most. */
  maxSide: number;
  /** Of the JPEG, from 0 to 1. */
  quality: number;
  /** Keeps the photo's place and time in the file, where they serve as proof. */
  keepExif?: boolean;
};

/**
 * One photo by the system's own camera or gallery. Null when the user cancelled; fails when there is
 * no photo for another reason. Ask for the camera permission before `take`.
 */
export type PhotoPicker = {
  take(request: PhotoRequest): Promise<PickedPhoto | null>;
  choose(request: PhotoRequest): Promise<PickedPhoto | null>;
  /** The photo of a camera behind which Android has ended the application; else null. */
  recover(request: PhotoRequest): Promise<PickedPhoto | null>;
};
