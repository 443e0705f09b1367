import { Listeners } from "#/base/listeners";
import { PERSONAL_ENTRIES, personalStorage } from "./personalStorage";

/*
 * An account's deletion whose outcome nobody has told yet. Its answer may be lost, or the server may
 * end the session before it gives one: then the session's end says that the account is gone.
 */

const storage = personalStorage("account-deletion");
const ENTRY = PERSONAL_ENTRIES["account-deletion"];

export const isDeletionOpen = (): boolean => storage.getItem(ENTRY) !== null;
export const openDeletion = (): unknown => storage.setItem(ENTRY, "asked");
export const closeDeletion = (): unknown => storage.removeItem(ENTRY);

/** Told once, when the account is gone and its person signed out. */
export const accountDeleted = new Listeners("account-deleted");
