import type { PerformerComplaintReasonCode } from "@quorvel/contract/shared";
import { StyleSheet, View } from "react-native";
import { support } from "#/i18n/ru/support";
import { BottomSheet } from "#/ui/kit/BottomSheet";
import { Button } from "#/ui/kit/Button";
import { Icon } from "#/ui/kit/Icon";
import { SheetHead } from "#/ui/kit/SheetHead";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { complaintReasonLabel } from "../ticketLabels";

const texts = support.chat.add_reason;

type Props = {
  visible: boolean;
  options: readonly PerformerComplaintReasonCode[];
  onClose: () => void;
  onPick: (code: PerformerComplaintReasonCode) => void;
};

/** Lets the user add a reason to a complaint that is already open. */
export function ComplaintReasonSheet({ visible, options, onClose, onPick }: Props) {
  const { colors } = useTheme();
  return (
    <BottomSheet visible={visible} onClose={onClose} closeAccessibilityLabel={texts.close}>
      <View style={styles.column}>
        <SheetHead title={texts.title} text={texts.subtitle} />
        {options.map((code) => (
          <Touchable
            key={code}
            onPress={() => onPick(code)}
            testID={`complaint-add-reason-${code}`}
            style={[styles.reason, { borderColor: colors.border }]}
          >
            <Icon name="flag" color={colors.danger} />
            <Text style={styles.label}>{complaintReasonLabel(code)}</Text>
          </Touchable>
        ))}
        <Button label={texts.close} variant="ghost" onPress={onClose} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.row },
  reason: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.control,
    paddingVertical: space.item,
    paddingHorizontal: space.row,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.control,
  },
  label: { flex: 1 },
});
