import { Listeners } from "#/base/listeners";
import { PERSONAL_ENTRIES, personalStorage } from "./personalStorage";

/*
 * Notes that the user has asked for their account's deletion and doesn't know the outcome yet. The
 * answer may get lost, or the server may end the session before it answers. If the session ends
 * while the note is there, the account was deleted.
 */

const storage = personalStorage("account-deletion");
const ENTRY = PERSONAL_ENTRIES["account-deletion"];

export const isDeletionOpen = (): boolean => storage.getItem(ENTRY) !== null;
export const openDeletion = (): unknown => storage.setItem(ENTRY, "asked");
export const closeDeletion = (): unknown => storage.removeItem(ENTRY);

/** Told once, when the account is deleted and its user is being signed out. */
export const accountDeleted = new Listeners("account-deleted");
