import { useState } from "react";
import { task_route } from "#/i18n/ru/task_route";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { PhotoStrip } from "#/ui/media/PhotoStrip";
import { useFirstAddresses } from "#/ui/media/useFirstAddresses";

type Props = {
  urls: readonly string[];
  /** What screen readers say for each thumbnail. */
  label?: string;
  /** Given while the user can still remove photos. */
  onRemove?: (url: string) => void;
};

/** A photo's address without its signature, which changes with every answer of the server. */
const objectOf = (url: string) => url.replace(/\?.*/s, "");

/** Photos of cargo, arrivals and incidents. A press shows the photo under its newest link. */
export function RouteBriefPhotos({ urls, label = task_route.open_cargo_photo, onRemove }: Props) {
  const shown = useFirstAddresses(urls.map((url) => [objectOf(url), url]));
  const [open, setOpen] = useState<string | null>(null);
  if (urls.length === 0) return null;
  return (
    <>
      <PhotoStrip
        photos={urls.map((url) => ({ key: objectOf(url), uri: shown.get(objectOf(url)) ?? url }))}
        label={label}
        width={80}
        height={80}
        onPress={(index) => setOpen(urls[index] ?? null)}
        onRemove={onRemove && ((index) => urls[index] && onRemove(urls[index]))}
      />
      <PhotoLightbox uri={open} onClose={() => setOpen(null)} />
    </>
  );
}
