import {
  type PerformerComplaintReasonCode,
  PerformerComplaintReasonCodeSchema,
} from "@quorvel/contract/shared";
import { StyleSheet, View } from "react-native";
import { support } from "#/i18n/ru/support";
import { ChoiceRow } from "#/ui/kit/ChoiceRow";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { complaintReasonLabel } from "./ticketLabels";

type Props = {
  chosen: PerformerComplaintReasonCode | undefined;
  onChoose: (code: PerformerComplaintReasonCode) => void;
};

export function ComplaintReasonChoice({ chosen, onChoose }: Props) {
  const title = support.create.complaint_reason_title;
  return (
    <View role="radiogroup" aria-label={title} style={styles.group}>
      <Text variant="heading">{title}</Text>
      {PerformerComplaintReasonCodeSchema.options.map((code) => (
        <ChoiceRow
          key={code}
          label={complaintReasonLabel(code) ?? code}
          chosen={code === chosen}
          onPress={() => onChoose(code)}
          testID={`complaint-reason-${code}`}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ group: { gap: space.item } });
