import { useCustCreateDraft } from "./draft";
import { changePoint } from "./route/editRoute";

export type BriefPhotos = { briefPhotos: string[]; briefPhotoUris: Record<string, string> };

/** Changes the photos as they stand now: of a route point, or of the task itself. */
export function changeBriefPhotos(
  pointKey: string | undefined,
  next: (photos: BriefPhotos) => Partial<BriefPhotos>,
): void {
  if (pointKey !== undefined) {
    changePoint(pointKey, next);
  } else {
    const draft = useCustCreateDraft.getState();
    const { briefPhotos, briefPhotoUris } = { ...draft, ...next(draft) };
    draft.set("briefPhotoUris", briefPhotoUris);
    draft.set("briefPhotos", briefPhotos);
  }
}
