import type { Ref } from "react";

export type CameraSide = "front" | "back";

export type Photo = {
  /** Of a JPEG, "file://…". It shows what the lens saw: the front camera's is not mirrored. */
  uri: string;
  /** Longer to shorter side of the picture that the preview shows a part of; null when unknown. */
  previewAspect: number | null;
  /** The photo stands upright as the phone is held, even when the screen stays as it is. */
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
  /** The picture is there: photos can be taken. */
  onReady: () => void;
  /** There is no picture. A camera that comes later is still announced by `onReady`. */
  onError: (code: string) => void;
};
