import { useCustCreateDraft } from "./draft";
import { changePoint } from "./route/editRoute";

export type BriefPhotos = { briefPhotos: string[]; briefPhotoUris: Record<string, string> };

/** Changes the photos as they stand now: of a route point, or of the task itself. */
function change(pointKey: string | undefined, next: (photos: BriefPhotos) => BriefPhotos): void {
  if (pointKey === undefined) {
    const draft = useCustCreateDraft.getState();
    const { briefPhotos, briefPhotoUris } = next(draft);
    draft.set("briefPhotoUris", briefPhotoUris);
    draft.set("briefPhotos", briefPhotos);
  } else {
    changePoint(pointKey, next);
  }
}

export const addBriefPhoto = (pointKey: string | undefined, key: string, uri: string): void =>
  change(pointKey, ({ briefPhotos, briefPhotoUris }) => ({
    briefPhotos: [...briefPhotos, key],
    briefPhotoUris: { ...briefPhotoUris, [key]: uri },
  }));

export const removeBriefPhoto = (pointKey: string | undefined, key: string): void =>
  change(pointKey, ({ briefPhotos, briefPhotoUris }) => {
    const { [key]: _, ...others } = briefPhotoUris;
    return { briefPhotos: briefPhotos.filter((each) => each !== key), briefPhotoUris: others };
  });
