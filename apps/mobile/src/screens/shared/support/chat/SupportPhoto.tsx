import type { SupportMessage } from "@quorvel/contract/support-messages";
import { useState } from "react";
import { Image, StyleSheet } from "react-native";
import { support } from "#/i18n/ru/support";
import { Touchable } from "#/ui/kit/Touchable";

type Props = Pick<SupportMessage, "photoWidth" | "photoHeight"> & {
  photoDownloadUrl: string;
  onPress: (url: string) => void;
};

export function SupportPhoto({ photoDownloadUrl, photoWidth, photoHeight, onPress }: Props) {
  // Keeps the first address: every refresh of the ticket brings a new one for the same photo.
  const [url, setUrl] = useState(photoDownloadUrl);
  const aspectRatio = photoWidth && photoHeight ? photoWidth / photoHeight : 1;
  return (
    <Touchable
      aria-label={support.chat.photo_label}
      onPress={() => onPress(photoDownloadUrl)}
      testID="support-chat-photo-thumb"
    >
      <Image
        source={{ uri: url }}
        // The first address may have expired.
        onError={() => setUrl(photoDownloadUrl)}
        style={[styles.photo, { aspectRatio }]}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  photo: { width: 200, maxHeight: 240, borderRadius: 15 },
});
