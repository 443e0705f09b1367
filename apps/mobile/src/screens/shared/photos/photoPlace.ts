import { PERSONAL_ENTRIES, personalStorage } from "#/session/personalStorage";

const storage = personalStorage("photo-place");
const ENTRY = PERSONAL_ENTRIES["photo-place"];

/** After this long the user has gone on without the photo. */
const WAIT_MS = 30 * 60_000;

/** What wants a photo: a form, a chat. One that has several places for photos also names the part. */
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

  /** Gives once which part of the place was left waiting. */
  claim(place: string): Pick<PhotoPlace, "part"> | undefined {
    const noted: Note | null = JSON.parse(String(storage.getItem(ENTRY) ?? "null"));
    if (noted?.place !== place) return undefined;
    photoPlace.forget();
    return Date.now() - noted.at < WAIT_MS ? noted : undefined;
  },
};
