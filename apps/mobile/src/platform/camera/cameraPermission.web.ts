import type { EnsureCameraPermission, IsCameraAllowed } from "./cameraPermission.types";

/** Some browsers don't tell a permission's state. Then only asking shows it. */
const stateNow = () =>
  navigator.permissions.query({ name: "camera" }).then(
    ({ state }) => state,
    () => "prompt",
  );

export const isCameraAllowed: IsCameraAllowed = async () => (await stateNow()) === "granted";

export const ensureCameraPermission: EnsureCameraPermission = async () => {
  const state = await stateNow();
  if (state !== "prompt") return state === "granted";
  try {
    // Only opening a camera makes a browser ask.
    const stream = await navigator.mediaDevices.getUserMedia({ video: true });
    for (const track of stream.getTracks()) track.stop();
    return true;
  } catch (error) {
    // A missing or busy camera is no refusal.
    return !(error instanceof DOMException && error.name === "NotAllowedError");
  }
};
