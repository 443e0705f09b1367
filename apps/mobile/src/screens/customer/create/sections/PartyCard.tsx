import type { LegalEntityResponse } from "@quorvel/contract/business";
import { StyleSheet } from "react-native";
import { business_customer } from "../../../../i18n/ru/business_customer";
import type { CustomerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { CardWithHeader } from "../../../../ui/kit/CardWithHeader";
import { ChipGroup } from "../../../../ui/kit/ChipGroup";
import { SelectionChip } from "../../../../ui/kit/SelectionChip";
import { Text } from "../../../../ui/kit/Text";
import { space } from "../../../../ui/metrics";
import { InlineNotice } from "../../../../ui/notices/InlineNotice";
import { headOf } from "../../business/connected/heads";
import type { CustomerParty, PartyChoice } from "../party";

type Props = {
  profile: LegalEntityResponse;
  party: CustomerParty;
  onChoose: (choice: PartyChoice) => void;
};

const CHOICES: readonly [PartyChoice, string][] = [
  ["ip", business_customer.task_ip],
  ["individual", business_customer.task_individual],
];

/**
 * For whom a customer with a business orders. An organisation has no choice, and a business that can't
 * order now says why.
 */
export function PartyCard({ profile: { legalName, business }, party, onChoose }: Props) {
  const { navigate } = useStack<CustomerStackParams>();
  const isApproved = business.status === "approved";
  return (
    <CardWithHeader title={business_customer.task_question} bodyStyle={styles.body}>
      <Text variant="bodyStrong">{isApproved ? legalName : business_customer.task_individual}</Text>
      {(!isApproved || business.suspension) && (
        <InlineNotice
          title={headOf(business).title}
          body={business.suspension?.message ?? legalName}
          actionLabel={business_customer.profile_title}
          onAction={() => navigate("CustomerBusiness")}
          testID="cust-create-business-state"
        />
      )}
      {isApproved && business.kind === "ip" && (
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
}

const styles = StyleSheet.create({ body: { gap: space.row } });
