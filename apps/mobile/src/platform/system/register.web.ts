import { registerRootComponent } from "expo";
import type { RegisterApp, RegisterHeadlessTask } from "./register.types";

/** How many milliseconds a slow network may hold back the first picture. */
const PATIENCE = 200;

/**
 * Starts in a microtask of its own: react-native-web throws errors while it loads, and for each one
 * the browser's developer tools read the whole running script again.
 */
export const registerApp: RegisterApp = (_name, component, prepare) =>
  queueMicrotask(async () => {
    // This line loads Expo, without which `prepare` can't load the first screen's script.
    const show = registerRootComponent;
    // Drawing the whole screen at once is faster than drawing an empty one first.
    const isLate = new Promise((resolve) => setTimeout(resolve, PATIENCE));
    await Promise.race([prepare(), isLate]).catch(() => {});
    show(component());
  });

/** A closed page does not run. */
export const registerHeadlessTask: RegisterHeadlessTask = () => {};
