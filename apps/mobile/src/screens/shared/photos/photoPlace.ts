import { PERSONAL_ENTRIES, personalStorage } from "#/session/personalStorage";

const storage = personalStorage("photo-place");
const ENTRY = PERSONAL_ENTRIES["photo-place"];

/** After this long the user no longer expects the photo. */
const WAIT_MS = 30 * 60_000;

/** What the photo is for, such as a form. `part` tells several places for photos in it apart. */
export type PhotoPlace = { place: string; part?: string | undefined };

type Note = PhotoPlace & { at: number };

/**
 * Android may end the application while the system's camera is open. So it is stored which form
 * waits for the photo.
 */
export const photoPlace = {
  note: (place: PhotoPlace) =>
    storage.setItem(ENTRY, JSON.stringify({ ...place, at: Date.now() } satisfies Note)),
  forget: () => storage.removeItem(ENTRY),

  /** Whether this place was left waiting for a photo, and which part of it. Answers only once. */
  claim(place: string): Pick<PhotoPlace, "part"> | undefined {
    const noted: Note | null = JSON.parse(String(storage.getItem(ENTRY) ?? "null"));
    if (noted?.place !== place) return undefined;
    photoPlace.forget();
    return Date.now() - noted.at < WAIT_MS ? noted : undefined;
  },
};
