import type { LegalEntityResponse } from "@quorvel/contract/business";
import { StyleSheet } from "react-native";
import { business_customer } from "../../../../i18n/ru/business_customer";
import { CardWithHeader } from "../../../../ui/kit/CardWithHeader";
import { ChipGroup } from "../../../../ui/kit/ChipGroup";
import { SelectionChip } from "../../../../ui/kit/SelectionChip";
import { Text } from "../../../../ui/kit/Text";
import { space } from "../../../../ui/metrics";
import type { CustomerParty, PartyChoice } from "../party";

type Props = {
  approved: LegalEntityResponse;
  party: CustomerParty;
  onChoose: (choice: PartyChoice) => void;
};

const CHOICES: readonly [PartyChoice, string][] = [
  ["ip", business_customer.task_ip],
  ["individual", business_customer.task_individual],
];

/** For whom a customer with a business orders. An organisation has no choice. */
export const PartyCard = ({ approved, party, onChoose }: Props) => (
  <CardWithHeader title={business_customer.task_question} bodyStyle={styles.body}>
    <Text variant="bodyStrong">{approved.legalName}</Text>
    {approved.business.kind === "ip" && (
      <ChipGroup label={business_customer.task_question} isLabelHidden>
        {CHOICES.map(([choice, label]) => (
          <SelectionChip
            key={choice}
            label={label}
            selected={party.kind === choice}
            onPress={() => onChoose(choice)}
          />
        ))}
      </ChipGroup>
    )}
    <Text variant="label" color="textSecondary">
      {business_customer.task_hint}
    </Text>
  </CardWithHeader>
);

const styles = StyleSheet.create({ body: { gap: space.row } });
