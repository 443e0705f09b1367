import { registerRootComponent } from "expo";
import type { RegisterApp, RegisterHeadlessTask } from "./register.types";

/** The longest that a slow network may hold back the first picture, in milliseconds. */
const PATIENCE = 200;

/**
 * In a step of its own: react-native-web raises errors while it loads, and for each the browser's
 * tools read the whole script again that is still running.
 */
export const registerApp: RegisterApp = (_name, component, prepare) =>
  queueMicrotask(async () => {
    // Named first, which runs the framework: it is what loads the first screen's script.
    const show = registerRootComponent;
    // One picture of the whole screen is there sooner than an empty one and then the whole one.
    const isLate = new Promise((resolve) => setTimeout(resolve, PATIENCE));
    await Promise.race([prepare(), isLate]).catch(() => {});
    show(component());
  });

/** A closed page does not run. */
export const registerHeadlessTask: RegisterHeadlessTask = () => {};
