import { create } from "zustand";
import { createJSONStorage, persist } from "zustand/middleware";
import { useShallow } from "zustand/react/shallow";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { randomUuid } from "#/platform/system/uuid";
import { deleteOfflineMedia, persistOfflineMedia } from "#/session/offlineMedia";
import {
  onPersonalStorageCleared,
  PERSONAL_ENTRIES,
  personalStorage,
} from "#/session/personalStorage";

/*
 * Photos of forms that are still being uploaded, or whose upload has failed. They outlive the
 * form's screen and the application. A photo that is removed meanwhile, by its form's end or by
 * signing out, never gets into a form.
 */

export type FormPhoto = {
  id: string;
  /** Tells several rows of photos in one form apart. */
  form: string;
  row: string;
  /** The device's own copy. */
  uri: string;
  isGoing: boolean;
  /** Why the upload has failed. */
  error?: string | undefined;
};

/** An uploaded photo as the form keeps it: its key, and the address of its thumbnail. */
export type ArrivedPhoto = { key: string; uri: string };

const useStore = create<{ photos: FormPhoto[] }>()(
  persist((): { photos: FormPhoto[] } => ({ photos: [] }), {
    name: PERSONAL_ENTRIES["form-photos"],
    storage: createJSONStorage(() => personalStorage("form-photos")),
    // After a start no upload is running any more.
    partialize: ({ photos }) => ({ photos: photos.map((photo) => ({ ...photo, isGoing: false })) }),
  }),
);
onPersonalStorageCleared(() => useStore.setState({ photos: [] }));

const edit = (change: (photos: FormPhoto[]) => FormPhoto[]) =>
  useStore.setState(({ photos }) => ({ photos: change(photos) }));

const isWanted = (id: string) => useStore.getState().photos.some((photo) => photo.id === id);
const isOnItsWay = (id: string) =>
  useStore.getState().photos.some((photo) => photo.id === id && photo.isGoing);

export const useFormPhotos = (form: string, row: string): FormPhoto[] =>
  useStore(
    useShallow(({ photos }) => photos.filter((each) => each.form === form && each.row === row)),
  );

/** Whether a photo is still being uploaded. A form that is sent now would lack it for good. */
export const useIsPhotoOnItsWay = (form: string): boolean =>
  useStore(({ photos }) => photos.some((photo) => photo.form === form && photo.isGoing));

/** The rows with a failed upload. Each row shows the failure, but may be far out of sight. */
export const useRowsWithFailure = (form: string): string[] =>
  useStore(
    useShallow(({ photos }) =>
      photos.filter((photo) => photo.form === form && !photo.isGoing).map(({ row }) => row),
    ),
  );

/** How many photos failed to upload: a form that is sent now goes without them. */
export const countLostPhotos = (form: string): number =>
  useStore.getState().photos.filter((photo) => photo.form === form && !photo.isGoing).length;

export async function addFormPhoto(form: string, row: string, picked: string): Promise<FormPhoto> {
  const uri = await persistOfflineMedia(picked);
  const photo = { id: randomUuid(), form, row, uri, isGoing: true };
  edit((photos) => [...photos, photo]);
  return photo;
}

function drop(isMeant: (photo: FormPhoto) => boolean): void {
  const dropped = useStore.getState().photos.filter(isMeant);
  if (dropped.length === 0) return;
  edit((photos) => photos.filter((photo) => !dropped.includes(photo)));
  for (const { uri } of dropped) void deleteOfflineMedia(uri);
}

const arrivedKeys = new Map<string, string>();

/**
 * Removes a photo that isn't uploaded yet. If its upload ended while the user was asked, returns
 * its key: the form then has to remove it.
 */
export function dropFormPhoto({ id }: FormPhoto): string | undefined {
  drop((photo) => photo.id === id);
  return arrivedKeys.get(id);
}

/** Called when the form was sent or emptied. */
export const dropFormPhotos = (form: string): void => drop((photo) => photo.form === form);

/** Uploads run one after the other: on a weak line that is faster than all at once. */
let queue: Promise<unknown> = Promise.resolve();

/**
 * Resolves once the photo is uploaded, has failed or was removed. So a photo that hangs can be
 * removed, and the next one begins.
 */
const itsEnd = (id: string) =>
  new Promise<void>((resolve) => {
    const stop = useStore.subscribe(() => {
      if (isOnItsWay(id)) return;
      stop();
      resolve();
    });
  });

/** Marks uploads as failed that the end of the session has cut off, so they can be sent again. */
export function cutOffFormPhotos(): void {
  edit((photos) => photos.map((photo) => ({ ...photo, isGoing: false })));
}

export function sendFormPhoto(
  { id, uri }: FormPhoto,
  upload: (uri: string) => Promise<ArrivedPhoto>,
  onArrived: (photo: ArrivedPhoto) => void,
): void {
  const change = (fields: Partial<FormPhoto>) =>
    edit((photos) => photos.map((photo) => (photo.id === id ? { ...photo, ...fields } : photo)));

  const send = async () => {
    try {
      const arrived = await upload(uri);
      if (!isWanted(id)) return;
      arrivedKeys.set(id, arrived.key);
      edit((photos) => photos.filter((photo) => photo.id !== id));
      onArrived(arrived);
      if (arrived.uri !== uri) void deleteOfflineMedia(uri);
    } catch (failure) {
      change({ isGoing: false, error: apiErrorMessage(failure) });
    }
  };
  change({ isGoing: true, error: undefined });
  queue = queue.then(() => {
    if (!isOnItsWay(id)) return undefined;
    void send();
    return itsEnd(id);
  });
}
