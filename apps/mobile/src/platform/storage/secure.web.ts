import type { SecureStorage } from "./secure.types";

const key = (service: string) => `secure/${service}`;

/** Not secure at all: a browser only ever runs the preview. */
export const secure: SecureStorage = {
  async read(service) {
    const text = localStorage.getItem(key(service));
    return text === null ? null : JSON.parse(text);
  },
  async write(service, account, secret) {
    localStorage.setItem(key(service), JSON.stringify({ account, secret }));
  },
  async remove(service) {
    localStorage.removeItem(key(service));
  },
};
