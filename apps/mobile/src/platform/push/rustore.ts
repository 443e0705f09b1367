import { NativeEventEmitter, NativeModules } from "react-native";

/** The RuStore push library's native side; a build without it has no such module. */
type NativeRustorePush = {
  checkPushAvailability(): Promise<boolean>;
  getToken(): Promise<string>;
  createPushEmitter(): void;
  getInitialNotification(): Promise<unknown>;
  addListener(event: string): void;
  removeListeners(count: number): void;
};

type RustoreEvent = "new token" | "message" | "opened";

const EVENT_NAMES: Record<RustoreEvent, string> = {
  "new token": "onNewToken",
  message: "onMessageReceived",
  opened: "onNotificationOpened",
};

function library(): NativeRustorePush {
  const found: NativeRustorePush | undefined = NativeModules.RustorePush;
  if (!found) throw new Error("This build has no RuStore push library");
  return found;
}

/** RuStore's push service. Any call may fail; events are as the library sends them. */
export const rustore = {
  isAvailable: async (): Promise<boolean> =>
    NativeModules.RustorePush ? library().checkPushAvailability() : false,
  getToken: async (): Promise<string> => library().getToken(),
  /** Needed once, before the first subscription. */
  createEmitter: (): void => library().createPushEmitter(),
  on(event: RustoreEvent, listener: (event: unknown) => void): () => void {
    const emitter = new NativeEventEmitter(library());
    const subscription = emitter.addListener(EVENT_NAMES[event], listener);
    return () => subscription.remove();
  },
  getInitialNotification: async (): Promise<unknown> => library().getInitialNotification(),
};
