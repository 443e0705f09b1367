import { useState } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { Touchable } from "../../../ui/kit/Touchable";
import { CachedImage } from "../../../ui/media/CachedImage";
import { radius, space } from "../../../ui/metrics";

/**
 * A task's photos by their storage keys. Every answer brings fresh links for the same photos; the
 * first link of each one is kept, so that no picture loads again.
 */
export function usePhotoUrls(keys: readonly string[], urls: readonly string[]): string[] {
  const [known, setKnown] = useState<ReadonlyMap<string, string>>(new Map());
  const news = keys.flatMap((key, index) => {
    const url = urls[index];
    return url && !known.has(key) ? [[key, url] as const] : [];
  });
  const all = news.length > 0 ? new Map([...news, ...known]) : known;
  if (all !== known) setKnown(all);
  return keys.flatMap((key) => all.get(key) ?? []);
}

type Props = {
  urls: readonly string[];
  /** What a screen reader says of each photo. */
  label: string;
  onPhotoPress: (url: string) => void;
  testID: string;
};

export const PhotoStrip = ({ urls, label, onPhotoPress, testID }: Props) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    contentContainerStyle={styles.strip}
  >
    {urls.map((url) => (
      <Touchable key={url} aria-label={label} onPress={() => onPhotoPress(url)} testID={testID}>
        <CachedImage uri={url} style={styles.photo} />
      </Touchable>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  strip: { gap: space.item },
  photo: { width: 120, height: 90, borderRadius: radius.badge },
});
