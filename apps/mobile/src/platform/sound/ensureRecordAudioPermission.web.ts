import type { EnsureRecordAudioPermission } from "./recorder.types";

/** Only opening the microphone makes a browser ask. */
export const ensureRecordAudioPermission: EnsureRecordAudioPermission = async () => {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    for (const track of stream.getTracks()) track.stop();
    return true;
  } catch {
    return false;
  }
};
