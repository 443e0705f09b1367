import { PERSONAL_ENTRIES, personalStorage } from "../../../session/personalStorage";

const storage = personalStorage("photo-place");
const ENTRY = PERSONAL_ENTRIES["photo-place"];

/** Whoever comes back later has done without the photo. */
const WAIT_MS = 30 * 60_000;

/** What waits for a photo of the system's camera, behind which Android may end the application. */
export const photoPlace = {
  note: (place: string) => storage.setItem(ENTRY, `${Date.now()} ${place}`),
  forget: () => storage.removeItem(ENTRY),

  /** True once, for the place that was left waiting. */
  claim(place: string): boolean {
    const [since, ...name] = String(storage.getItem(ENTRY) ?? "").split(" ");
    if (name.join(" ") !== place) return false;
    photoPlace.forget();
    return Date.now() - Number(since) < WAIT_MS;
  },
};
