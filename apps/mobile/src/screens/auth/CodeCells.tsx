import { useEffect, useRef } from "react";
import { StyleSheet, type TextInput, View } from "react-native";
import { auth } from "#/i18n/ru/auth";
import { ThemedTextInput } from "#/ui/kit/ThemedTextInput";
import { space } from "#/ui/metrics";
import { type Cells, CODE_LENGTH, editCells } from "./codeEdit";

type Props = {
  cells: Cells;
  onType: (cells: Cells) => void;
  /** The last cell got its digit. */
  onLast: (cells: Cells) => void;
  /** With each new round the first cell gets the focus. */
  round: number;
  invalid: boolean;
  editable: boolean;
};

export function CodeCells({ cells, onType, onLast, round, invalid, editable }: Props) {
  const inputs = useRef<(TextInput | null)[]>([]);
  const focus = (index: number) => inputs.current[index]?.focus();

  // After the render: a cell that isn't editable yet takes no focus.
  useEffect(() => {
    if (round > 0) inputs.current[0]?.focus();
  }, [round]);

  const edit = (index: number, text: string) => {
    const edited = editCells(cells, index, text);
    onType(edited.cells);
    if (edited.focus !== undefined) focus(edited.focus);
    if (edited.isLast) onLast(edited.cells);
  };

  return (
    <View style={styles.row}>
      {cells.map((digit, index) => (
        <ThemedTextInput
          // biome-ignore lint/suspicious/noArrayIndexKey: A cell is its place.
          key={index}
          ref={(input) => {
            inputs.current[index] = input;
          }}
          value={digit}
          onChangeText={(text) => edit(index, text)}
          onKeyPress={(event) => {
            const { key } = event.nativeEvent;
            // `onChangeText` misses a digit typed over itself, and deleting in an empty cell.
            if (key === digit) edit(index, key);
            else if (key === "Backspace" && digit === "" && index > 0) focus(index - 1);
            else return;
            // A browser would type or delete in the cell that now has the focus.
            event.preventDefault();
          }}
          aria-label={`${auth.otp.title}, ${index + 1}/${CODE_LENGTH}`}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          autoCorrect={false}
          autoFocus={index === 0}
          selectTextOnFocus
          editable={editable}
          invalid={invalid}
          testID={`auth-otp-cell-${index}`}
          style={styles.cell}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.item },
  cell: {
    flex: 1,
    minWidth: 0,
    minHeight: 56,
    fontSize: 22,
    fontWeight: "600",
    textAlign: "center",
    paddingHorizontal: 0,
  },
});
