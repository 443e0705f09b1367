import { type ReactNode, useState } from "react";
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { useDisplayUri } from "../../../platform/storage/displayUri";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { radius, size, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";
import type { FormPhoto } from "./formPhotos";

type Props = {
  /** Storage keys, in order. */
  photoKeys: readonly string[];
  /** Where each one's picture is; a draft may outlive its files. */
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

/** Photos that were uploaded, each of which can be taken away, and the way to add one. */
export function PhotoTiles(props: Props) {
  const { photoKeys, urisByKey, coming, removeLabel, onAdd, addLabel } = props;
  const { isBusy, disabled, isWide, testPrefix } = props;
  const { colors } = useTheme();
  const tile = isWide ? styles.large : styles.small;
  const hasPhotos = photoKeys.length + coming.length > 0;
  return (
    <View style={styles.row}>
      {photoKeys.map((key) => (
        <Removable
          key={key}
          label={removeLabel}
          disabled={disabled}
          onPress={() => props.onRemove(key)}
          testID={`${testPrefix}-${key.slice(-12)}`}
        >
          <Thumbnail key={urisByKey[key]} uri={urisByKey[key]} style={tile} />
        </Removable>
      ))}
      {coming.map((photo) =>
        photo.isGoing ? (
          <View key={photo.id}>
            <Thumbnail uri={photo.uri} style={tile} />
            <View style={styles.veil}>
              <ActivityIndicator color={colors.white} />
            </View>
          </View>
        ) : (
          <Removable
            key={photo.id}
            label={removeLabel}
            disabled={disabled}
            onPress={() => props.onDrop(photo)}
            testID={`${testPrefix}-lost`}
          >
            <Thumbnail uri={photo.uri} style={tile} />
            <View style={styles.veil}>
              <Icon name="alert-triangle" size={24} color={colors.white} />
            </View>
          </Removable>
        ),
      )}
      {onAdd && (
        <Touchable
          aria-label={addLabel}
          aria-busy={isBusy}
          disabled={isBusy || disabled}
          onPress={onAdd}
          testID={`${testPrefix}-add`}
          style={[
            styles.tile,
            isWide ? styles.wide : styles.small,
            isWide && hasPhotos && styles.line,
            styles.add,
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

type RemovableProps = {
  label: string;
  disabled: boolean;
  onPress: () => void;
  testID: string;
  children: ReactNode;
};

function Removable({ label, disabled, onPress, testID, children }: RemovableProps) {
  const { colors } = useTheme();
  return (
    <Touchable aria-label={label} disabled={disabled} onPress={onPress} testID={testID}>
      {children}
      <View style={[styles.badge, { backgroundColor: colors.danger }]}>
        <Icon name="x" size={14} color={colors.white} strokeWidth={3} />
      </View>
    </Touchable>
  );
}

type ThumbnailProps = { uri: string | undefined; style: { width: number; height: number } };

function Thumbnail({ uri, style }: ThumbnailProps) {
  const { colors } = useTheme();
  const shown = useDisplayUri(uri);
  const [isGone, setGone] = useState(false);
  return (
    <View style={[styles.tile, style, { backgroundColor: colors.formSection }]}>
      {shown && !isGone ? (
        <Image source={{ uri: shown }} onError={() => setGone(true)} style={style} />
      ) : (
        <Icon name="camera" size={24} color={colors.textSecondary} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", gap: space.row },
  tile: {
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.control,
    overflow: "hidden",
  },
  small: { width: 84, height: 84 },
  // Three in a row on most phones.
  large: { width: 98, height: 98 },
  wide: { width: "100%", minHeight: 84, gap: space.line },
  line: { flexDirection: "row", minHeight: size.button },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.control,
    backgroundColor: "rgba(0, 0, 0, 0.4)",
  },
  badge: {
    position: "absolute",
    top: -6,
    right: -6,
    padding: 5,
    borderRadius: radius.full,
  },
  add: { borderWidth: 1.5, borderStyle: "dashed" },
  busy: { opacity: 0.6 },
});
