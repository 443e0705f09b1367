import { Platform, Vibration } from "react-native";
import { longToast } from "../window/longToast";
import type { System } from "./system.types";

export const system: System = {
  os: Platform.OS === "ios" ? "ios" : "android",
  androidApiLevel: Platform.OS === "android" ? Platform.Version : 0,
  vibrate: (milliseconds) => Vibration.vibrate(milliseconds),
  longToast,
};
