import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { RecordingRow } from "../voice/RecordingRow";
import type { HeldRecording } from "../voice/useHoldToRecord";

type Props = {
  /** The text field and the buttons beside it. */
  children: ReactNode;
  /** Sends the text, or records a voice note. */
  button: ReactNode;
  recording: HeldRecording;
  /** Shown beside a running recording. */
  hint: string;
};

/** The row in which a chat's messages are written. It ends a column of `AboveKeyboard`. */
export function ComposerBar({ children, button, recording, hint }: Props) {
  const { colors } = useTheme();
  const { bottom, left, right } = useSafeAreaInsets();
  return (
    <View
      style={[
        styles.bar,
        {
          backgroundColor: colors.card,
          borderTopColor: colors.border,
          paddingBottom: bottom + space.item,
          paddingLeft: left + space.item,
          paddingRight: right + space.item,
        },
      ]}
    >
      <View style={styles.writing}>
        <View aria-hidden={recording.isRecording} style={styles.row}>
          {children}
        </View>
        {/* The row covers the field instead of replacing it: without a field the keyboard would
            close, and the button would slip from under the finger. */}
        {recording.isRecording && (
          <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.card }]}>
            <RecordingRow recording={recording} hint={hint} />
          </View>
        )}
      </View>
      {button}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "flex-end",
    gap: 4,
    paddingTop: space.item,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  writing: { flex: 1 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 4 },
});
