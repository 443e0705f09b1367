import type { Ref } from "react";

export type CameraSide = "front" | "back";

export type Photo = {
  /** A JPEG's "file://…" address. A front camera's photo isn't mirrored, unlike its preview. */
  uri: string;
  /**
   * Longer side divided by shorter side of the camera's whole picture, of which the preview shows a
   * part; null when unknown.
   */
  previewAspect: number | null;
  /** The photo is turned to how the phone is held, even if the screen's rotation is locked. */
  turnsWithPhone: boolean;
};

export type CameraHandle = {
  /** Without flash and sound. */
  takePhoto(): Promise<Photo>;
};

/** What the camera sees, covering the whole box; the front camera's picture is mirrored. */
export type CameraPreviewProps = {
  ref: Ref<CameraHandle>;
  side: CameraSide;
  /** The preview shows a picture, so photos can be taken. */
  onReady: () => void;
  /** The camera can't be used. If it works later, `onReady` follows. */
  onError: (code: string) => void;
};
