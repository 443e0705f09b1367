import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Icon } from "#/ui/kit/Icon";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import type { FormPhoto } from "./formPhotos";
import { THUMB_SIDE, ThumbCell } from "./ThumbCell";

type Props = {
  /** Storage keys, in order. */
  photoKeys: readonly string[];
  /** The address of each photo's thumbnail. */
  urisByKey: Readonly<Record<string, string>>;
  onRemove: (key: string) => void;
  /** Photos that are being uploaded, or whose upload has failed. */
  coming: readonly FormPhoto[];
  /** Removes one of the `coming` photos. */
  onDrop: (photo: FormPhoto) => void;
  removeLabel: string;
  /** Undefined when no more photos may be added. */
  onAdd?: (() => void) | undefined;
  addLabel: string;
  isBusy: boolean;
  /** Photos can be neither added nor removed. */
  disabled: boolean;
  /** The button's test id ends with "-add", a photo's with the last 12 characters of its key. */
  testPrefix: string;
};

/** The photos of a form. Each can be removed, and further ones added. */
export function PhotoTiles(props: Props) {
  const { photoKeys, urisByKey, coming, removeLabel, onAdd, addLabel } = props;
  const { isBusy, disabled, testPrefix } = props;
  const { colors } = useTheme();
  const cell = { label: removeLabel, disabled };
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
          testID={`${testPrefix}-coming`}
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
            { borderColor: colors.brandPrimary },
            (isBusy || disabled) && styles.busy,
          ]}
        >
          {isBusy && coming.length === 0 ? (
            <ActivityIndicator size="small" color={colors.brandPrimary} />
          ) : (
            <Icon name="plus" size={24} color={colors.brandText} />
          )}
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", gap: space.row },
  add: {
    width: THUMB_SIDE,
    height: THUMB_SIDE,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.control,
    overflow: "hidden",
    borderWidth: 1.5,
    borderStyle: "dashed",
  },
  busy: { opacity: 0.6 },
});
