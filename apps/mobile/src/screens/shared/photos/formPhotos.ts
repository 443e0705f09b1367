import { useIsMutating, useMutation } from "@tanstack/react-query";

const photosOf = (form: string) => ({ mutationKey: ["form photo", form] });

/** Brings a photo to a form, which may be left and opened again meanwhile. */
export const useFormPhoto = <Photo>(form: string, bring: (photo: Photo) => Promise<void>) =>
  useMutation({ ...photosOf(form), mutationFn: bring });

/** What is sent now would lack the photo for good. */
export const useIsPhotoOnItsWay = (form: string): boolean => useIsMutating(photosOf(form)) > 0;
