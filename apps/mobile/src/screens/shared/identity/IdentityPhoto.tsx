import type { IdentityPhotoKind } from "@quorvel/contract/identity-verification";
import type { ComponentProps } from "react";
import { PhotoSlot } from "#/ui/kit/PhotoSlot";
import { useIdentityPhoto } from "./identityPhotos";
import { Sketch } from "./Sketch";

type Props = {
  kind: IdentityPhotoKind;
  label: string;
  isLabelHidden?: boolean;
  /** The button's text before there is a photo, and afterwards. */
  take: string;
  retake: string;
  /** Another photo has to be uploaded first. */
  isBlocked?: boolean;
  onZoom: (uri: string) => void;
  testID: string;
  actionTestID: string;
};

const frames: Record<
  IdentityPhotoKind,
  Pick<ComponentProps<typeof PhotoSlot>, "ratio" | "cover"> & {
    sketch: ComponentProps<typeof Sketch>["of"];
  }
> = {
  passport_first: { ratio: 1 / 1.42, sketch: "passport" },
  passport_second: { ratio: 1 / 1.42, sketch: "registration" },
  selfie_with_passport: { ratio: 3 / 2, cover: true, sketch: "selfie" },
  clean_selfie: { ratio: 3 / 4, cover: true, sketch: "portrait" },
};

/** One of the photos that the check asks for. */
export function IdentityPhoto({ kind, take, retake, isBlocked = false, onZoom, ...slot }: Props) {
  const photo = useIdentityPhoto(kind);
  const { sketch, ...frame } = frames[kind];
  const { picture, isDone } = photo;
  return (
    <PhotoSlot
      {...slot}
      {...frame}
      picture={picture}
      done={isDone}
      ghost={<Sketch of={sketch} isTight />}
      busy={photo.isGoing || isBlocked}
      action={isDone ? retake : take}
      onPress={photo.take}
      onZoom={isDone && picture !== undefined ? () => onZoom(picture) : undefined}
    />
  );
}
