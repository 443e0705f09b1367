import { useState } from "react";

type Photo = readonly [key: string, address: string];

/**
 * Every refresh signs the links of the same photos anew. This gives the first link seen of each, so
 * that a picture on screen isn't loaded again.
 */
export function useFirstAddresses(photos: readonly Photo[]): ReadonlyMap<string, string> {
  const [first, setFirst] = useState<ReadonlyMap<string, string>>(new Map());
  if (photos.every(([key]) => first.has(key))) return first;
  const extended = new Map(first);
  for (const [key, address] of photos) {
    if (!extended.has(key)) extended.set(key, address);
  }
  setFirst(extended);
  return extended;
}

/** Pairs storage keys with the links at the same positions. Photos without a link are left out. */
export function usePhotosByKey(
  keys: readonly string[],
  urls: readonly string[],
): { key: string; uri: string }[] {
  const linked = keys.flatMap((key, index) => {
    const url = urls[index];
    return url ? [[key, url] as const] : [];
  });
  const first = useFirstAddresses(linked);
  return keys.flatMap((key) => {
    const uri = first.get(key);
    return uri ? [{ key, uri }] : [];
  });
}
