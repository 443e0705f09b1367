import { PERSONAL_ENTRIES, personalStorage } from "../../../session/personalStorage";

const storage = personalStorage("photo-place");
const ENTRY = PERSONAL_ENTRIES["photo-place"];

/** Whoever comes back later has done without the photo. */
const WAIT_MS = 30 * 60_000;

/** What wants a photo: a form, a chat. One that has several places for photos also names the part. */
export type PhotoPlace = { place: string; part?: string | undefined };

type Note = PhotoPlace & { at: number };

/** Behind the system's camera Android may end the application: what waits for the photo is noted. */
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
