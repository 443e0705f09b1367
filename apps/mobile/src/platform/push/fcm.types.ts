/** The data of a push notification. They come from outside, so the values may be anything. */
export type PushData = Record<string, unknown>;

/** Firebase Cloud Messaging. Any call may fail, subscribing included. */
export type Fcm = {
  /** iOS gives no token before the user was asked. */
  requestPermission(): Promise<void>;
  getToken(): Promise<string>;
  onTokenRefresh(listener: (token: string) => void): () => void;
  /** A message that arrives while the application is in the foreground. */
  onMessage(listener: (data: PushData | undefined) => void): () => void;
  /** A notification that the user opened while the application ran. */
  onOpened(listener: (data: PushData | undefined) => void): () => void;
  /** The data of the notification that launched the application. */
  getInitialNotification(): Promise<PushData | null>;
};
