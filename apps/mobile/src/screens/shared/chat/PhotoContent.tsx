/*
 * Draws a photo message as a thumbnail that can be pressed, or as an icon with a label when the
 * message has no address at all. The press hands back the whole message rather than the
 * thumbnail's address, so the caller chooses which address to open.
 */
import type { PhotoMessage } from "@quorvel/contract/chat";
import { StyleSheet, View } from "react-native";
import { chat } from "#/i18n/ru/mode/customer/chat";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { CachedImage } from "#/ui/media/CachedImage";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

const width = 260;
const tallest = 340;
const lowest = 100;

type Props = { message: PhotoMessage; onPress: (photo: PhotoMessage) => void };

export function PhotoContent({ message, onPress }: Props) {
  const { colors } = useTheme();
  const thumb = message.mediaThumbUrl ?? message.mediaUrl;
  if (!thumb) {
    return (
      <View style={styles.missing}>
        <Icon name="image" color={colors.textSecondary} />
        <Text>{chat.photo_label}</Text>
      </View>
    );
  }
  // The message tells the photo's size, so nothing moves when the photo has loaded.
  const natural = (width * message.mediaImageHeight) / message.mediaImageWidth;
  // At the width of 260, a 4 by 3 photo gets a height of 195. A 1 by 2 photo would need 520 and is
  // held at 340, and a 5 by 1 photo would need 52 and is raised to 100.
  const height = Math.round(Math.min(tallest, Math.max(lowest, natural)));
  return (
    <Touchable
      aria-label={chat.photo_label}
      onPress={() => onPress(message)}
      testID="chat-task-photo-thumb"
      style={styles.photo}
    >
      <CachedImage
        uri={thumb}
        style={[styles.picture, { height, backgroundColor: colors.border }]}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  photo: { width, maxWidth: "100%" },
  picture: { width: "100%", borderRadius: 15 },
  missing: { flexDirection: "row", alignItems: "center", gap: space.item, padding: space.item },
});
