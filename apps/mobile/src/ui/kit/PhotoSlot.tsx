import type { ReactNode } from "react";
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { useDisplayUri } from "#/platform/storage/displayUri";
import { radius, size, space } from "../metrics";
import { useTheme } from "../theme";
import { IconDisc } from "./IconDisc";
import { StateMark } from "./StateMark";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type Props = {
  /** What belongs in the frame. */
  label: string;
  /** Only screen readers get the label: the words around the slot say it already. */
  isLabelHidden?: boolean;
  /** The photo's address. Photos of personal papers leave no copy on the device. */
  picture?: string | undefined;
  /** The photo is there, even if its address isn't known. */
  done?: boolean;
  /** A drawing of what belongs in the empty frame; it takes the whole frame. */
  ghost?: ReactNode;
  /** Width divided by height. */
  ratio: number;
  /** Fills the frame with the photo. A document is shown whole. */
  cover?: boolean;
  /** The photo is on its way to the server. */
  busy?: boolean;
  /** No photo can be taken now. */
  disabled?: boolean;
  /** The words of the button below the frame: to take the photo, or to take it again. */
  action: string;
  /** The screen has another button that takes the photo. */
  isActionHidden?: boolean;
  /** Without it the photo can only be looked at. */
  onPress?: (() => void) | undefined;
  /** Enlarges the photo when it is pressed. Without this a press takes the photo again. */
  onZoom?: () => void;
  /** The photo can't be shown. */
  onLost?: () => void;
  /** Marks the frame. */
  testID?: string;
  /** Marks the button below the frame. */
  actionTestID?: string;
};

/** A frame for a required photo: with the photo, or empty until it is taken. */
export function PhotoSlot(props: Props) {
  const { label, picture, done = picture !== undefined, ratio, busy = false, action } = props;
  const { onPress, disabled = false } = props;
  const { colors } = useTheme();
  const border = done
    ? ({ borderWidth: 2, borderColor: colors.brandPrimary } as const)
    : ({ borderWidth: 1.5, borderColor: colors.inputBorder, borderStyle: "dashed" } as const);
  const zoom = picture === undefined ? undefined : props.onZoom;
  return (
    <View style={styles.slot}>
      {!props.isLabelHidden && (
        <View style={styles.head}>
          <StateMark state={done ? "done" : "none"} side={18} />
          <Text variant="secondaryStrong" style={styles.label}>
            {label}
          </Text>
        </View>
      )}
      <Touchable
        aria-label={`${zoom ? "Увеличить" : action}: ${label}`}
        aria-busy={busy}
        disabled={busy || !(zoom || (onPress && !disabled))}
        onPress={() => (zoom ?? onPress)?.()}
        testID={props.testID}
        style={[styles.frame, { aspectRatio: ratio, backgroundColor: colors.card }, border]}
      >
        <View style={[styles.content, busy && styles.pale]}>
          {picture === undefined ? (
            props.ghost && <View style={styles.ghost}>{props.ghost}</View>
          ) : (
            <Photo uri={picture} cover={props.cover} onLost={props.onLost} />
          )}
        </View>
        {busy && <ActivityIndicator size="large" color={colors.brandPrimary} />}
        {!busy && picture === undefined && (
          <IconDisc
            icon={done ? "check" : "camera"}
            size={56}
            ground={colors.brandPrimary}
            color={colors.white}
          />
        )}
      </Touchable>
      {onPress && !props.isActionHidden && (
        <Touchable
          aria-label={`${action}: ${label}`}
          disabled={busy || disabled}
          onPress={onPress}
          testID={props.actionTestID}
          style={[styles.action, (busy || disabled) && styles.pale]}
        >
          <Text variant="secondaryStrong" color="brandPrimary" style={styles.words}>
            {action}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

type PhotoProps = {
  uri: string;
  cover?: boolean | undefined;
  onLost?: (() => void) | undefined;
};

function Photo({ uri, cover = false, onLost }: PhotoProps) {
  const shown = useDisplayUri(uri);
  if (!shown) return null;
  const resizeMode = cover ? "cover" : "contain";
  return (
    <Image
      source={{ uri: shown, cache: "reload" }}
      resizeMode={resizeMode}
      onError={onLost}
      style={styles.photo}
    />
  );
}

const styles = StyleSheet.create({
  slot: { gap: space.item },
  head: { flexDirection: "row", alignItems: "center", gap: space.line },
  label: { flexShrink: 1 },
  frame: {
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.card,
    overflow: "hidden",
  },
  content: StyleSheet.absoluteFill,
  ghost: { flex: 1, opacity: 0.5 },
  photo: { width: "100%", height: "100%" },
  pale: { opacity: 0.6 },
  action: { minHeight: size.touch, alignItems: "center", justifyContent: "center" },
  words: { textAlign: "center" },
});
