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
 * Photos that are on their way to a form, or didn't get there. They outlive the form's screen and the
 * application. One that is taken away meanwhile, with its form or with the session, never arrives.
 */

export type FormPhoto = {
  id: string;
  /** A form with several rows of photos names each. */
  form: string;
  row: string;
  /** The device's own copy. */
  uri: string;
  isGoing: boolean;
  /** Why it didn't arrive. */
  error?: string | undefined;
};

/** The photo as the form keeps it: its key, and where its thumbnail comes from. */
export type ArrivedPhoto = { key: string; uri: string };

const useStore = create<{ photos: FormPhoto[] }>()(
  persist((): { photos: FormPhoto[] } => ({ photos: [] }), {
    name: PERSONAL_ENTRIES["form-photos"],
    storage: createJSONStorage(() => personalStorage("form-photos")),
    // Nothing goes on by itself in the next start.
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

/** Whether the form has to wait: sent now, it would lack the photo for good. */
export const useIsPhotoOnItsWay = (form: string): boolean =>
  useStore(({ photos }) => photos.some((photo) => photo.form === form && photo.isGoing));

/** The rows that lack a photo. Each tells it itself, but may be far out of sight. */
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
 * Removes a photo that hasn't arrived. If it did while the user was asked, gives its key: the form
 * then has to remove it.
 */
export function dropFormPhoto({ id }: FormPhoto): string | undefined {
  drop((photo) => photo.id === id);
  return arrivedKeys.get(id);
}

/** The form was sent or emptied. */
export const dropFormPhotos = (form: string): void => drop((photo) => photo.form === form);

/** A weak line brings photos up one after the other sooner than all at once. */
let queue: Promise<unknown> = Promise.resolve();

/** Resolves when the photo has arrived or failed, or was taken away: on a dead line it holds up no other. */
const itsEnd = (id: string) =>
  new Promise<void>((resolve) => {
    const stop = useStore.subscribe(() => {
      if (isOnItsWay(id)) return;
      stop();
      resolve();
    });
  });

/**
 * Uploads that were running when the session ended never finish. Marked as failed, they can be sent
 * again.
 */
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
