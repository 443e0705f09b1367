/*
 * Opens one bottom sheet in two ways from two buttons. The sheet is visible while `open` is not
 * null, and the value tells whether it may be dismissed.
 */
import { useState } from "react";
import { BottomSheet } from "#/ui/kit/BottomSheet";
import { Button } from "#/ui/kit/Button";
import { Input } from "#/ui/kit/Input";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { Samples } from "./Sample";

/**
 * "busy" takes away dismissal, yet the red button inside the sheet still closes it, as it sets
 * null directly.
 */
type Open = "closing" | "busy" | null;

export function Sheets() {
  const [open, setOpen] = useState<Open>(null);
  // Lives outside the sheet, so a reason typed once is still there when the sheet is opened again.
  const [reason, setReason] = useState("");
  return (
    <>
      <Samples>
        <Button label="Отменить задачу" onPress={() => setOpen("closing")} />
        <Button label="Открыть занятую" variant="ghost" onPress={() => setOpen("busy")} />
      </Samples>
      <BottomSheet
        visible={open !== null}
        dismissible={open !== "busy"}
        onClose={() => setOpen(null)}
        closeAccessibilityLabel="Закрыть"
        testID="sheet"
      >
        <Text role="heading" variant="heading" style={{ marginBottom: space.block }}>
          Почему вы отменяете?
        </Text>
        <Input label="Причина" value={reason} onChangeText={setReason} />
        <Text color="textSecondary" variant="secondary" style={{ marginVertical: space.block }}>
          Исполнитель увидит причину.
        </Text>
        <Button label="Отменить задачу" variant="danger" onPress={() => setOpen(null)} />
      </BottomSheet>
    </>
  );
}
