/** Start of the phone's map library; both calls may fail. */
export type MapSdk = {
  /** Whether the library needs a key. If that is missing, the first map crashes the application. */
  needsKey: boolean;
  setLocale(locale: string): Promise<void>;
  init(key: string): Promise<void>;
};
