import { useState } from "react";
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { useDisplayUri } from "../../../platform/storage/displayUri";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { radius, size, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";

type Props = {
  /** Storage keys, in order. */
  photoKeys: readonly string[];
  /** Where each one's picture is; a draft may outlive its files. */
  urisByKey: Readonly<Record<string, string>>;
  onRemove: (key: string) => void;
  removeLabel: string;
  /** Absent at the limit. */
  onAdd?: (() => void) | undefined;
  addLabel: string;
  isBusy: boolean;
  /** Photos can neither come nor go. */
  disabled?: boolean;
  /** The form is about its photos: they are larger, and the way to add one takes the whole width. */
  isWide?: boolean;
  /** The picture that is being added. */
  comingUri?: string | undefined;
  /** The tiles' own are this with "-add" and with the last 12 characters of the key. */
  testPrefix: string;
};

/** Photos that were uploaded, each of which can be taken away, and the way to add one. */
export function PhotoTiles(props: Props) {
  const { photoKeys, urisByKey, onRemove, removeLabel, onAdd, addLabel } = props;
  const { isBusy, disabled = false, isWide = false, comingUri, testPrefix } = props;
  const { colors } = useTheme();
  const tile = isWide ? styles.large : styles.small;
  const hasPhotos = photoKeys.length > 0 || comingUri !== undefined;
  return (
    <View style={styles.row}>
      {photoKeys.map((key) => (
        <Touchable
          key={key}
          aria-label={removeLabel}
          disabled={disabled}
          onPress={() => onRemove(key)}
          testID={`${testPrefix}-${key.slice(-12)}`}
        >
          <Thumbnail key={urisByKey[key]} uri={urisByKey[key]} style={tile} />
          <View style={[styles.badge, { backgroundColor: colors.danger }]}>
            <Icon name="x" size={14} color={colors.white} strokeWidth={3} />
          </View>
        </Touchable>
      ))}
      {comingUri !== undefined && (
        <View>
          <Thumbnail uri={comingUri} style={tile} />
          <View style={styles.coming}>
            <ActivityIndicator color={colors.white} />
          </View>
        </View>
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
          {isBusy && comingUri === undefined ? (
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
  coming: {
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
