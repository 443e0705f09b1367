import { requestRecordingPermissionsAsync } from "expo-audio";
import type { EnsureRecordAudioPermission } from "./recorder.types";

export const ensureRecordAudioPermission: EnsureRecordAudioPermission = () =>
  requestRecordingPermissionsAsync().then(
    ({ granted }) => granted,
    () => false,
  );
