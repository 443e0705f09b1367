import { useIsMutating, useMutation, useMutationState } from "@tanstack/react-query";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";

const photosOf = (form: string, ...row: string[]) => ({
  mutationKey: ["form photo", form, ...row],
});

/**
 * Brings a photo to a form, which may be left and opened again meanwhile. A form with several rows of
 * photos names each.
 */
export const useFormPhoto = <Photo>(
  form: string,
  bring: (photo: Photo) => Promise<void>,
  row = "",
) => useMutation({ ...photosOf(form, row), mutationFn: bring });

/** What is sent now would lack the photo for good. */
export const useIsPhotoOnItsWay = (form: string, ...row: string[]): boolean =>
  useIsMutating(photosOf(form, ...row)) > 0;

/** The picture that is on its way, to be shown meanwhile. */
export function usePhotoOnItsWay(form: string): string | undefined {
  const uris = useMutationState({
    filters: { ...photosOf(form), status: "pending" },
    select: ({ state }) => (state.variables as PickedPhoto | undefined)?.uri,
  });
  return uris.at(-1);
}

/** The rows whose last photo didn't arrive. Each tells it itself, but may be far out of sight. */
export function useRowsWithFailure(form: string): string[] {
  const photos = useMutationState({
    filters: photosOf(form),
    select: ({ options, state }) => ({
      row: String(options.mutationKey?.at(-1)),
      hasFailed: state.status === "error",
    }),
  });
  const latest = new Map(photos.map(({ row, hasFailed }) => [row, hasFailed]));
  return [...latest.keys()].filter((row) => latest.get(row));
}
