import {
  type PerformerComplaintReasonCode,
  PerformerComplaintReasonCodeSchema,
} from "@quorvel/contract/shared";
import { StyleSheet, View } from "react-native";
import { support } from "../../../i18n/ru/support";
import { Icon } from "../../../ui/kit/Icon";
import { radioProps } from "../../../ui/kit/radioProps";
import { Text } from "../../../ui/kit/Text";
import { Touchable } from "../../../ui/kit/Touchable";
import { radius, size, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";
import { complaintReasonLabel } from "./ticketLabels";

type Props = {
  chosen: PerformerComplaintReasonCode | undefined;
  onChoose: (code: PerformerComplaintReasonCode) => void;
};

export function ComplaintReasonChoice({ chosen, onChoose }: Props) {
  const { colors } = useTheme();
  const title = support.create.complaint_reason_title;
  return (
    <View role="radiogroup" aria-label={title} style={styles.group}>
      <Text variant="heading">{title}</Text>
      {PerformerComplaintReasonCodeSchema.options.map((code) => {
        const isChosen = code === chosen;
        return (
          <Touchable
            key={code}
            {...radioProps(isChosen)}
            onPress={() => onChoose(code)}
            testID={`complaint-reason-${code}`}
            style={[
              styles.row,
              isChosen
                ? { backgroundColor: colors.brandLight, borderColor: colors.brandPrimary }
                : { backgroundColor: colors.card, borderColor: colors.border },
            ]}
          >
            <Text color={isChosen ? "brandPrimary" : "textPrimary"} style={styles.label}>
              {complaintReasonLabel(code)}
            </Text>
            {isChosen && <Icon name="check-circle" color={colors.brandPrimary} />}
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: space.item },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.control,
    paddingVertical: space.item,
    paddingHorizontal: space.row,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  label: { flex: 1 },
});
