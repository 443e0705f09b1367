import { registerRootComponent } from "expo";
import type { RegisterApp, RegisterHeadlessTask } from "./register.types";

/**
 * In a step of its own: react-native-web raises errors while it loads, and for each the browser's
 * tools read the whole script again that is still running.
 */
export const registerApp: RegisterApp = (_name, component) =>
  queueMicrotask(() => registerRootComponent(component()));

/** A closed page does not run. */
export const registerHeadlessTask: RegisterHeadlessTask = () => {};
