import type { IdentityPhotoKind } from "@quorvel/contract/identity-verification";
import { useShallow } from "zustand/react/shallow";
import { useIdentityPresign } from "#/api/identity";
import { putPhoto } from "#/api/request/putFile";
import { errCode } from "#/base/errors";
import { discardFile } from "#/platform/storage/discardFile";
import { keepPicked } from "#/session/pickedDocument";
import { putLight } from "../camera/putLight";
import { portrait, useFramedPhoto } from "../camera/useFramedPhoto";
import { useIdentityDraft } from "./identityDraft";

const page = { facing: "back", overlay: "passport" } as const;

const shots = {
  passport_first: page,
  passport_second: page,
  selfie_with_passport: { facing: "front", overlay: "selfie" },
  clean_selfie: portrait,
} as const;

type Draft = ReturnType<typeof useIdentityDraft.getState>;

/** Where the draft keeps each photo once it is uploaded. */
const places = {
  passport_first: {
    read: (draft: Draft) => [draft.passportFirstKey, draft.passportFirstUri],
    write: (draft: Draft, key: string, uri: string) => draft.setPassportKey("first", key, uri),
  },
  passport_second: {
    read: (draft: Draft) => [draft.passportSecondKey, draft.passportSecondUri],
    write: (draft: Draft, key: string, uri: string) => draft.setPassportKey("second", key, uri),
  },
  selfie_with_passport: {
    read: (draft: Draft) => [draft.selfieWithPassportKey, draft.selfieUri],
    write: (draft: Draft, key: string, uri: string) => draft.setSelfieKey(key, uri),
  },
  clean_selfie: {
    read: (draft: Draft) => [draft.cleanSelfieKey, draft.cleanSelfieUri],
    write: (draft: Draft, key: string, uri: string) => draft.setCleanSelfieKey(key, uri),
  },
};

/** Uploads a photo. If it is replaced or given up meanwhile, the draft doesn't take it. */
function useSendPhoto() {
  const { mutateAsync: presign } = useIdentityPresign();
  return async (kind: IdentityPhotoKind, uri: string): Promise<void> => {
    const draft = useIdentityDraft.getState;
    const isWanted = () => draft().coming[kind]?.uri === uri;
    draft().setComing(kind, { uri, isGoing: true });
    try {
      const key = await putLight(uri, (light) =>
        putPhoto({ uri: light }, (mimeType) => presign({ kind, mimeType })),
      );
      if (isWanted()) places[kind].write(draft(), key, uri);
    } catch (failure) {
      if (!isWanted()) return;
      draft().setComing(kind, { uri, isGoing: false });
      warnOfUpload(kind, errCode(failure));
    }
  };
}

function warnOfUpload(kind: IdentityPhotoKind, code: string): void {
  const [, slot] = kind.split("passport_");
  if (slot) console.warn("[IdentPassport] upload failed", { slot, code });
  else console.warn("[IdentSelfie] upload failed", { code });
}

/** One photo of the check: its state, and how to take it. */
export function useIdentityPhoto(kind: IdentityPhotoKind) {
  const send = useSendPhoto();
  const [key, uri] = useIdentityDraft(useShallow(places[kind].read));
  const coming = useIdentityDraft((draft) => draft.coming[kind]);
  const { take } = useFramedPhoto(shots[kind], async (taken) => {
    const photo = await keepPicked(taken, `${kind}-${Date.now()}.jpg`).catch(() => taken);
    // The check may have ended while the camera was open.
    if (useIdentityDraft.getState().hasConsent) await send(kind, photo);
    else discardFile(photo);
  });
  return {
    isDone: key !== null,
    isGoing: coming?.isGoing ?? false,
    // A failed new photo doesn't hide the uploaded one: the user sees what will be sent.
    picture: (coming?.isGoing ? coming.uri : (uri ?? coming?.uri)) ?? undefined,
    take,
  };
}

const isGoing = ({ coming }: Draft) => Object.values(coming).some((photo) => photo.isGoing);

/** Whether a photo is still being uploaded: a check sent now would lack it. */
export const useIsPhotoGoing = (): boolean => useIdentityDraft(isGoing);

/** Whether all pages that are still missing are being uploaded. */
export const useIsPassportComing = (): boolean =>
  useIdentityDraft((draft) => {
    const pages = [
      { key: draft.passportFirstKey, coming: draft.coming.passport_first },
      { key: draft.passportSecondKey, coming: draft.coming.passport_second },
    ];
    const missing = pages.filter(({ key }) => key === null);
    return missing.length > 0 && missing.every(({ coming }) => coming?.isGoing);
  });

/** Uploads the failed photos again. Undefined when there are none. */
export function useSendAgain(): (() => void) | undefined {
  const send = useSendPhoto();
  const coming = useIdentityDraft((draft) => draft.coming);
  const lost = (Object.keys(coming) as IdentityPhotoKind[]).flatMap((kind) => {
    const photo = coming[kind];
    return photo && !photo.isGoing ? [{ kind, uri: photo.uri }] : [];
  });
  if (lost.length === 0) return undefined;
  return () => {
    for (const { kind, uri } of lost) void send(kind, uri);
  };
}
