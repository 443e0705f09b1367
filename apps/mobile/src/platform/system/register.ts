import { AppRegistry } from "react-native";
import BackgroundFetch from "react-native-background-fetch";
import type { RegisterApp, RegisterHeadlessTask } from "./register.types";

export const registerApp: RegisterApp = (name, component) => {
  AppRegistry.registerComponent(name, component);
  // The generated native projects start the root under the framework's own name.
  AppRegistry.registerComponent("main", component);
};

export const registerHeadlessTask: RegisterHeadlessTask = (task) =>
  BackgroundFetch.registerHeadlessTask(task);
