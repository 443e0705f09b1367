import { AppState } from "react-native";

/** Whether the application is in the foreground. */
export const appState = {
  isActive: (): boolean => AppState.currentState === "active",

  onChange(listener: (active: boolean) => void): () => void {
    const subscription = AppState.addEventListener("change", (state) =>
      listener(state === "active"),
    );
    return () => subscription.remove();
  },
};
