import { useState } from "react";
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { useDisplayUri } from "../../../platform/storage/displayUri";
import { Icon } from "../../../ui/kit/Icon";
import { Touchable } from "../../../ui/kit/Touchable";
import { radius, space } from "../../../ui/metrics";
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
  /** The tiles' own are this with "-add" and with the last 12 characters of the key. */
  testPrefix: string;
};

/** Photos that were uploaded, each of which can be taken away, and the way to add one. */
export function PhotoTiles(props: Props) {
  const { photoKeys, urisByKey, onRemove, removeLabel, onAdd, addLabel } = props;
  const { isBusy, disabled = false, testPrefix } = props;
  const { colors } = useTheme();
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
          <Thumbnail key={urisByKey[key]} uri={urisByKey[key]} />
          <View style={[styles.badge, { backgroundColor: colors.danger }]}>
            <Icon name="x" size={14} color={colors.white} strokeWidth={3} />
          </View>
        </Touchable>
      ))}
      {onAdd && (
        <Touchable
          aria-label={addLabel}
          aria-busy={isBusy}
          disabled={isBusy || disabled}
          onPress={onAdd}
          testID={`${testPrefix}-add`}
          style={[
            styles.tile,
            styles.add,
            { borderColor: colors.brandPrimary },
            (isBusy || disabled) && styles.busy,
          ]}
        >
          {isBusy ? (
            <ActivityIndicator size="small" color={colors.brandPrimary} />
          ) : (
            <Icon name="plus" size={24} color={colors.brandPrimary} />
          )}
        </Touchable>
      )}
    </View>
  );
}

function Thumbnail({ uri }: { uri: string | undefined }) {
  const { colors } = useTheme();
  const shown = useDisplayUri(uri);
  const [isGone, setGone] = useState(false);
  return (
    <View style={[styles.tile, { backgroundColor: colors.formSection }]}>
      {shown && !isGone ? (
        <Image source={{ uri: shown }} onError={() => setGone(true)} style={styles.picture} />
      ) : (
        <Icon name="camera" size={24} color={colors.textSecondary} />
      )}
    </View>
  );
}

const side = 84;

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", gap: space.row },
  tile: {
    width: side,
    height: side,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.control,
    overflow: "hidden",
  },
  picture: { width: side, height: side },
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
