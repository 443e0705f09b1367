import { requestRecordingPermissionsAsync } from "expo-audio";
import type { RequestMicrophone } from "./recorder.types";

export const requestMicrophone: RequestMicrophone = () =>
  requestRecordingPermissionsAsync().then(
    ({ granted }) => granted,
    () => false,
  );
