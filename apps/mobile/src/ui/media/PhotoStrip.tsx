import { ScrollView, StyleSheet, View } from "react-native";
import { task_incident } from "#/i18n/ru/task_incident";
import { Icon } from "../kit/Icon";
import { Touchable } from "../kit/Touchable";
import { radius, space } from "../metrics";
import { useTheme } from "../theme";
import { CachedImage } from "./CachedImage";

type Props = {
  photos: readonly { key: string; uri: string }[];
  /** For screen readers; the same for each photo. */
  label: string;
  /** The size of one thumbnail. */
  width: number;
  height: number;
  /** Without it the thumbnails can't be pressed. */
  onPress?: (index: number) => void;
  onRemove?: ((index: number) => void) | undefined;
  /** Marks each thumbnail. */
  testID?: string | undefined;
};

/** Thumbnails in a row that scrolls. */
export function PhotoStrip({ photos, label, width, height, onPress, onRemove, testID }: Props) {
  const { colors } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.row}
    >
      {photos.map(({ key, uri }, index) => (
        <View key={key}>
          <Touchable
            aria-label={label}
            disabled={!onPress}
            onPress={() => onPress?.(index)}
            testID={testID}
          >
            <CachedImage
              uri={uri}
              style={{
                width,
                height,
                borderRadius: radius.badge,
                backgroundColor: colors.formSection,
              }}
            />
          </Touchable>
          {onRemove && (
            <Touchable
              aria-label={task_incident.remove_photo}
              hitSlop={{ top: 8, right: 8, bottom: 14, left: 14 }}
              onPress={() => onRemove(index)}
              style={[styles.remove, { backgroundColor: colors.danger }]}
            >
              <Icon name="x" size={14} color={colors.white} strokeWidth={3} />
            </Touchable>
          )}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.item, paddingVertical: space.item },
  remove: {
    position: "absolute",
    top: 4,
    right: 4,
    width: 24,
    height: 24,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
});
