/*
 * Shows whose profile it is and lets a press on the photo change it. The avatar, the dark layer
 * shown while busy and the camera badge lie in one Touchable, which ignores presses until the
 * upload ends. The words stand beside the photo, or below it on a narrow screen.
 */
import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { common } from "#/i18n/ru/common";
import { Avatar } from "../media/Avatar";
import { radius, space } from "../metrics";
import { useTheme } from "../theme";
import { IconDisc } from "./IconDisc";
import { Text } from "./Text";
import { Touchable } from "./Touchable";
import { useIsNarrow } from "./useIsNarrow";

type Props = {
  /** The photo's address. */
  photo: string | null;
  name: string;
  /**
   * Placed straight into a View, so it has to be an element: React Native doesn't allow bare text
   * there.
   */
  phone?: ReactNode;
  /** Tags below the name. */
  badges?: ReactNode;
  /** Changes the photo. */
  onPhoto: () => void;
  /** A new photo is on its way to the server. */
  busy?: boolean;
  /** Marks the photo. */
  testID?: string;
};

/** The top of a profile: photo, name, phone and tags. */
export function PersonHead(props: Props) {
  const { photo, name, phone, badges, onPhoto, busy = false, testID } = props;
  const { colors } = useTheme();
  // Decides two styles that belong together. In the row, `beside` gives the words the remaining
  // width; in the stacked column the same `flex: 1` would act on the height, so it is left out.
  const isNarrow = useIsNarrow();
  return (
    <View style={isNarrow ? styles.stacked : styles.row}>
      <Touchable
        aria-label={common.avatar_source.title}
        aria-busy={busy}
        disabled={busy}
        onPress={onPhoto}
        testID={testID}
      >
        <Avatar name={name} url={photo} size={side} />
        {busy && (
          <View style={styles.busy}>
            <ActivityIndicator color={colors.white} />
          </View>
        )}
        <View style={[styles.camera, { backgroundColor: colors.surface }]}>
          <IconDisc icon="camera" size={28} ground={colors.brandPrimary} color={colors.white} />
        </View>
      </Touchable>
      <View style={[styles.words, !isNarrow && styles.beside]}>
        <Text role="heading" variant="title">
          {name}
        </Text>
        {phone}
        {badges && <View style={styles.badges}>{badges}</View>}
      </View>
    </View>
  );
}

/**
 * Neither layout stretches the Touchable, so it is as large as the avatar, and the busy layer
 * covers the photo exactly.
 */
const side = 84;

/**
 * The camera badge is 28 + 2 * 2.5 = 33 wide, and its padding shows as a ring in the surface
 * colour. Its absolute position lets it hang 4 over the corner without enlarging the Touchable.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.block },
  stacked: { alignItems: "flex-start", gap: space.item },
  busy: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.full,
    backgroundColor: "rgba(0, 0, 0, 0.5)",
  },
  camera: { position: "absolute", right: -4, bottom: -4, padding: 2.5, borderRadius: radius.full },
  // A long surname breaks rather than leave the screen.
  words: { gap: 4, maxWidth: "100%" },
  beside: { flex: 1 },
  badges: { flexDirection: "row", flexWrap: "wrap", gap: space.line, marginTop: 2 },
});
