import type { StateStorage } from "zustand/middleware";
import { Listeners } from "#/base/listeners";
import { kv } from "#/platform/storage/kv";
import { kvStorage } from "#/platform/storage/kvStorage";
import { keepOnlyOfflineMedia } from "./offlineMedia";
import { copiesOfAllItems } from "./outboxStorage";
import { discardPickedDocuments } from "./pickedDocument";
import { discardViewedDocuments } from "./viewedDocument";

/*
 * Texts and choices of a person that only this phone keeps. They are deleted with the session, also
 * when the module that keeps them was never loaded. So every entry is named here, by its instance.
 */
export const PERSONAL_ENTRIES = {
  "cust-create-draft": "cust-create-draft",
  "cust-create-attempt": "cust-create-attempt",
  "cust-dispute-draft": "cust-dispute-draft-v1",
  "perf-dispute-draft": "perf-dispute-draft-v1",
  "perf-complete-draft": "perf-complete-draft-v1",
  "perf-cargo-draft": "perf-cargo-draft-v1",
  "perf-vehicle-draft": "perf-vehicle-draft-v1",
  "perf-paper-draft": "perf-paper-draft-v1",
  "support-draft": "support-draft-v1",
  "kept-texts": "kept-texts",
  "marketing-consent": "marketing-consent-store",
  "photo-place": "place",
  "account-deletion": "asked",
  "form-photos": "form-photos",
} as const;

type Instance = keyof typeof PERSONAL_ENTRIES;

export const personalStorage = (instance: Instance): StateStorage => kvStorage(instance);

const cleared = new Listeners("personal-storage");

/** For a store that holds such data in memory, and has to empty itself at the sign-out. */
export const onPersonalStorageCleared = cleared.add;

export function clearPersonalStorage(): void {
  // Memory first: emptying a store writes its entry once more, which is deleted after that.
  cleared.tell();
  for (const [instance, entry] of Object.entries(PERSONAL_ENTRIES)) kv.delete(instance, entry);
  // Deletes the photos of unsent forms, also of forms from before the application's last start.
  keepOnlyOfflineMedia(copiesOfAllItems());
  discardPickedDocuments();
  discardViewedDocuments();
}
