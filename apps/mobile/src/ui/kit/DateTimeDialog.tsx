/*
 * Lets the user pick a date or a time, by one of two routes. Where the platform's picker brings
 * its own dialog, it is rendered directly and reports straight to the caller. Elsewhere
 * `PickerSheet` puts the picker in a bottom sheet and holds the choice as a draft until the user
 * confirms it.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { common } from "#/i18n/ru/common";
import { DateTimePicker, hasOwnDialog } from "#/platform/dateTime/dateTimePicker";
import { ModalLayer } from "#/platform/window/modalLayer";
import { space } from "../metrics";
import { useTheme } from "../theme";
import { BottomSheet } from "./BottomSheet";
import { Button } from "./Button";

type Props = {
  mode: "date" | "time";
  /** What is chosen at first. */
  value: Date;
  /** The limits of a date; a time has none. */
  earliest?: Date;
  latest?: Date;
  onChosen: (value: Date) => void;
  /** Always called last. The caller then removes the dialog. */
  onClose: () => void;
  testID?: string;
};

/** Asks for a day or a time of day while it is mounted. */
export function DateTimeDialog(props: Props) {
  const { onChosen, onClose, ...picker } = props;
  // The sheet's state and theme hooks live in `PickerSheet`, so this early return skips no hook.
  if (hasOwnDialog) {
    return <DateTimePicker {...picker} onChange={onChosen} onClosed={onClose} />;
  }
  return <PickerSheet {...props} />;
}

function PickerSheet({ value, onChosen, onClose, testID, ...picker }: Props) {
  // Starts from `value` and ignores later changes of it while mounted. Turning the picker changes
  // only this draft; cancelling closes the sheet and drops it.
  const [chosen, setChosen] = useState(value);
  const { scheme } = useTheme();
  return (
    <ModalLayer onBack={onClose}>
      <BottomSheet visible onClose={onClose} closeAccessibilityLabel={common.cancel}>
        <DateTimePicker
          {...picker}
          value={chosen}
          scheme={scheme}
          onChange={setChosen}
          onClosed={onClose}
          testID={testID}
        />
        <View style={styles.buttons}>
          <View style={styles.button}>
            <Button label={common.cancel} variant="secondary" onPress={onClose} />
          </View>
          <View style={styles.button}>
            <Button
              label={common.done}
              onPress={() => {
                // The value goes out before `onClose`, because the caller removes the dialog on
                // that call.
                onChosen(chosen);
                onClose();
              }}
              testID={testID && `${testID}-done`}
            />
          </View>
        </View>
      </BottomSheet>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", gap: space.row, paddingTop: space.block },
  button: { flex: 1 },
});
