import type { IdentityPhotoKind } from "@quorvel/contract/identity-verification";
import { create } from "zustand";
import { discardFile } from "#/platform/storage/discardFile";
import { useAuthStore } from "#/session/session";

const noPhotos = {
  passportFirstKey: null,
  passportFirstUri: null,
  passportSecondKey: null,
  passportSecondUri: null,
  selfieWithPassportKey: null,
  selfieUri: null,
  cleanSelfieKey: null,
  cleanSelfieUri: null,
};

/** A key names an uploaded photo. The address is that of its file on this device. */
type Photos = Record<keyof typeof noPhotos, string | null>;

/** A photo that is being uploaded, or whose upload has failed. */
type ComingPhoto = { uri: string; isGoing: boolean };

type IdentityDraft = Photos & {
  /** Whether the user gave the consent on the start screen. Without it no photo is taken. */
  hasConsent: boolean;
  coming: Partial<Record<IdentityPhotoKind, ComingPhoto>>;
  /** Begins a new check. */
  consent: () => void;
  setComing: (kind: IdentityPhotoKind, photo: ComingPhoto) => void;
  setPassportKey: (side: "first" | "second", key: string, uri: string) => void;
  setSelfieKey: (key: string, uri: string) => void;
  setCleanSelfieKey: (key: string, uri: string) => void;
  reset: () => void;
};

/**
 * The photos of a check. They are kept in memory alone, and a reset deletes their files: no photo
 * of a passport may stay on the phone.
 */
export const useIdentityDraft = create<IdentityDraft>()((set, get) => {
  const arrive = (kind: IdentityPhotoKind, photo: Partial<Photos>, replaced: string | null) => {
    const { [kind]: _, ...coming } = get().coming;
    set({ ...photo, coming });
    if (replaced) discardFile(replaced);
  };
  return {
    ...noPhotos,
    hasConsent: false,
    coming: {},
    consent() {
      get().reset();
      set({ hasConsent: true });
    },
    setComing(kind, photo) {
      const { coming } = get();
      const before = coming[kind];
      set({ coming: { ...coming, [kind]: photo } });
      if (before && before.uri !== photo.uri) discardFile(before.uri);
    },
    setPassportKey(side, key, uri) {
      const { passportFirstUri, passportSecondUri } = get();
      if (side === "first") {
        const photo = { passportFirstKey: key, passportFirstUri: uri };
        arrive("passport_first", photo, passportFirstUri);
      } else {
        const photo = { passportSecondKey: key, passportSecondUri: uri };
        arrive("passport_second", photo, passportSecondUri);
      }
    },
    setSelfieKey: (selfieWithPassportKey, selfieUri) =>
      arrive("selfie_with_passport", { selfieWithPassportKey, selfieUri }, get().selfieUri),
    setCleanSelfieKey: (cleanSelfieKey, cleanSelfieUri) =>
      arrive("clean_selfie", { cleanSelfieKey, cleanSelfieUri }, get().cleanSelfieUri),
    reset() {
      const { passportFirstUri, passportSecondUri, selfieUri, cleanSelfieUri, coming } = get();
      const waiting = Object.values(coming).map(({ uri }) => uri);
      set({ ...noPhotos, hasConsent: false, coming: {} });
      const taken = [passportFirstUri, passportSecondUri, selfieUri, cleanSelfieUri, ...waiting];
      for (const uri of taken) if (uri) discardFile(uri);
    },
  };
});

useAuthStore.subscribe(({ userId }, before) => {
  if (userId !== before.userId) useIdentityDraft.getState().reset();
});

/** The photos as the request needs them. Undefined while one is missing. */
export function photosOf(draft: Photos, isCustomer: boolean) {
  const { passportFirstKey, passportSecondKey, selfieWithPassportKey, cleanSelfieKey } = draft;
  if (!passportFirstKey || !passportSecondKey || !selfieWithPassportKey) return undefined;
  const photos = { passportFirstKey, passportSecondKey, selfieWithPassportKey };
  if (isCustomer) return photos;
  return cleanSelfieKey ? { ...photos, cleanSelfieKey } : undefined;
}
