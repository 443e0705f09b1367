import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { radius, size, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";
import type { FormPhoto } from "./formPhotos";
import { ThumbCell } from "./ThumbCell";

type Props = {
  /** Storage keys, in order. */
  photoKeys: readonly string[];
  /** Where each one's picture is. */
  urisByKey: Readonly<Record<string, string>>;
  onRemove: (key: string) => void;
  /** Those that are on their way, or didn't arrive. */
  coming: readonly FormPhoto[];
  /** Gives up one that didn't arrive. */
  onDrop: (photo: FormPhoto) => void;
  removeLabel: string;
  /** Absent at the limit. */
  onAdd?: (() => void) | undefined;
  addLabel: string;
  isBusy: boolean;
  /** Photos can neither come nor go. */
  disabled: boolean;
  /** The form is about its photos: they are larger, and the way to add one takes the whole width. */
  isWide: boolean;
  /** The tiles' own are this with "-add" and with the last 12 characters of the key. */
  testPrefix: string;
};

/** The photos of a form, each of which can be taken away, and the way to add one. */
export function PhotoTiles(props: Props) {
  const { photoKeys, urisByKey, coming, removeLabel, onAdd, addLabel } = props;
  const { isBusy, disabled, isWide, testPrefix } = props;
  const { colors } = useTheme();
  const hasPhotos = photoKeys.length + coming.length > 0;
  // Three in a row on most phones.
  const cell = { side: isWide ? 98 : SMALL, label: removeLabel, disabled };
  return (
    <View style={styles.row}>
      {photoKeys.map((key) => (
        <ThumbCell
          key={key}
          {...cell}
          uri={urisByKey[key]}
          onPress={() => props.onRemove(key)}
          testID={`${testPrefix}-${key.slice(-12)}`}
        />
      ))}
      {coming.map((photo) => (
        <ThumbCell
          key={photo.id}
          {...cell}
          uri={photo.uri}
          state={photo.isGoing ? "going" : "lost"}
          onPress={() => props.onDrop(photo)}
          testID={`${testPrefix}-lost`}
        />
      ))}
      {onAdd && (
        <Touchable
          aria-label={addLabel}
          aria-busy={isBusy}
          disabled={isBusy || disabled}
          onPress={onAdd}
          testID={`${testPrefix}-add`}
          style={[
            styles.add,
            isWide ? styles.wide : styles.small,
            isWide && hasPhotos && styles.line,
            { borderColor: colors.brandPrimary },
            (isBusy || disabled) && styles.busy,
          ]}
        >
          {isBusy && coming.length === 0 ? (
            <ActivityIndicator size="small" color={colors.brandPrimary} />
          ) : (
            <Icon name={isWide ? "camera" : "plus"} size={24} color={colors.brandText} />
          )}
          {isWide && (
            <Text variant="button" color="brandPrimary">
              {addLabel}
            </Text>
          )}
        </Touchable>
      )}
    </View>
  );
}

const SMALL = 84;

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", gap: space.row },
  add: {
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.control,
    overflow: "hidden",
    borderWidth: 1.5,
    borderStyle: "dashed",
  },
  small: { width: SMALL, height: SMALL },
  wide: { width: "100%", minHeight: SMALL, gap: space.line },
  line: { flexDirection: "row", minHeight: size.button },
  busy: { opacity: 0.6 },
});
