import { AppRegistry } from "react-native";
import BackgroundFetch from "react-native-background-fetch";
import type { RegisterApp, RegisterHeadlessTask } from "./register.types";

export const registerApp: RegisterApp = (name, component, prepare) => {
  const start = () => {
    void prepare();
    return component();
  };
  AppRegistry.registerComponent(name, start);
  // The generated native projects start the root under the framework's own name.
  AppRegistry.registerComponent("main", start);
};

export const registerHeadlessTask: RegisterHeadlessTask = (task) =>
  BackgroundFetch.registerHeadlessTask(task);
