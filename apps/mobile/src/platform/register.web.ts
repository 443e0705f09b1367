import { registerRootComponent } from "expo";
import type { RegisterApp, RegisterHeadlessTask } from "./register.types";

export const registerApp: RegisterApp = (_name, component) => registerRootComponent(component);

/** A closed page does not run. */
export const registerHeadlessTask: RegisterHeadlessTask = () => {};
