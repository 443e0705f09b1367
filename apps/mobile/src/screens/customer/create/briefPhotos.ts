import { useCustCreateDraft } from "./draft";

export type BriefPhotos = { briefPhotos: string[]; briefPhotoUris: Record<string, string> };

/** Changes the photos as they stand now: of a route point, or of the task itself. */
function change(pointKey: string | undefined, next: (photos: BriefPhotos) => BriefPhotos): void {
  const { set, ...draft } = useCustCreateDraft.getState();
  if (pointKey === undefined) {
    const { briefPhotos, briefPhotoUris } = next(draft);
    set("briefPhotoUris", briefPhotoUris);
    set("briefPhotos", briefPhotos);
  } else {
    const routePoints = draft.routePoints.map((point) =>
      point.key === pointKey ? { ...point, ...next(point) } : point,
    );
    set("routePoints", routePoints);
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
