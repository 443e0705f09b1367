import { Pressable, StyleSheet } from "react-native";
import { useTakesTaps } from "./useTakesTaps";

type Props = {
  /** For screen readers; without it they pass over the backdrop. */
  label?: string | undefined;
  /** Absent while a press must not close the sheet or dialog above. */
  onPress?: (() => void) | undefined;
};

/** Darkens the screen behind a sheet or a dialog; a press on it closes them. */
export function Backdrop({ label, onPress }: Props) {
  const takesTaps = useTakesTaps();
  return (
    <Pressable
      role={label ? "button" : undefined}
      aria-label={label}
      aria-hidden={!label}
      disabled={!(onPress && takesTaps)}
      // A keyboard user closes with Escape, so the Tab key skips the backdrop.
      tabIndex={-1}
      onPress={onPress}
      style={styles.backdrop}
    />
  );
}

const styles = StyleSheet.create({
  // `dimmedHex` uses the same 40 %.
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: "rgba(0, 0, 0, 0.4)" },
});
