import {
  ACCESSIBLE,
  getGenericPassword,
  resetGenericPassword,
  setGenericPassword,
} from "react-native-keychain";
import type { SecureStorage } from "./secure.types";

export const secure: SecureStorage = {
  async read(service) {
    const found = await getGenericPassword({ service });
    return found ? { account: found.username, secret: found.password } : null;
  },

  async write(service, account, secret) {
    const stored = await setGenericPassword(account, secret, {
      service,
      // Background runs read the tokens while the phone is locked.
      accessible: ACCESSIBLE.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
    });
    if (!stored) throw new Error(`The keystore refused "${service}"`);
  },

  async remove(service) {
    await resetGenericPassword({ service });
  },
};
