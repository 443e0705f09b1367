/*
 * Draws a square photo cell that is one large button for removal: the picture, above it a veil
 * with a spinner or a warning while `state` is set, and a cross in the corner. The address goes
 * through `useDisplayUri` before it is shown, and a camera icon takes the picture's place if there
 * is no address or loading fails.
 */
import { useState } from "react";
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { useDisplayUri } from "#/platform/storage/displayUri";
import { Icon } from "#/ui/kit/Icon";
import { Touchable } from "#/ui/kit/Touchable";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  /** The picture's address. Its file may be gone, since a draft outlives the files. */
  uri: string | undefined;
  /** The photo is being uploaded, or its upload has failed. */
  state?: "going" | "lost" | undefined;
  label: string;
  disabled: boolean;
  /** Asks the user whether to remove the photo. */
  onPress: () => void;
  testID: string;
};

/**
 * `PhotoTiles` gives its add button the same side, so that it lines up with the thumbnails.
 */
export const THUMB_SIDE = 84;

/** The thumbnail of one photo of a form. */
export function ThumbCell({ uri, state, label, disabled, onPress, testID }: Props) {
  const { colors } = useTheme();
  // The address is also the key of `Picture`: a new one mounts it afresh and resets `isGone`.
  // Otherwise one failed load would hide the next picture too.
  return (
    <Touchable aria-label={label} disabled={disabled} onPress={onPress} testID={testID}>
      <Picture key={uri} uri={uri} />
      {state && (
        <View style={styles.veil}>
          {state === "going" ? (
            <ActivityIndicator color={colors.white} />
          ) : (
            <Icon name="alert-triangle" size={24} color={colors.white} />
          )}
        </View>
      )}
      <View style={[styles.badge, { backgroundColor: colors.danger }]}>
        <Icon name="x" size={14} color={colors.white} strokeWidth={3} />
      </View>
    </Touchable>
  );
}

function Picture({ uri }: Pick<Props, "uri">) {
  const { colors } = useTheme();
  const shown = useDisplayUri(uri);
  const [isGone, setGone] = useState(false);
  return (
    <View style={[styles.picture, { backgroundColor: colors.formSection }]}>
      {shown && !isGone ? (
        <Image source={{ uri: shown }} onError={() => setGone(true)} style={styles.square} />
      ) : (
        <Icon name="camera" size={24} color={colors.textSecondary} />
      )}
    </View>
  );
}

const square = { width: THUMB_SIDE, height: THUMB_SIDE };

/**
 * The badge is 24 across, an icon of 14 with a padding of 5 on both sides, and sticks out by 6. It
 * lies outside `picture`, whose hidden overflow would cut it.
 */
const styles = StyleSheet.create({
  square,
  picture: {
    ...square,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.control,
    overflow: "hidden",
  },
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
});
