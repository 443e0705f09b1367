/** Start of the phone's map library; both calls may fail. */
export type MapSdk = {
  setLocale(locale: string): Promise<void>;
  init(key: string): Promise<void>;
};
