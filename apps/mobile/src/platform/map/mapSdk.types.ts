/** Start of the phone's map library; both calls may fail. */
export type MapSdk = {
  /** A map without one ends the application. */
  needsKey: boolean;
  setLocale(locale: string): Promise<void>;
  init(key: string): Promise<void>;
};
