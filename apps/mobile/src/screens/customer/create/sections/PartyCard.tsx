import type { LegalEntityResponse } from "@quorvel/contract/business";
import { StyleSheet } from "react-native";
import { lowerFirst } from "#/i18n/letterCase";
import { business_customer } from "#/i18n/ru/business_customer";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { ChipGroup } from "#/ui/kit/ChipGroup";
import { Row, Rows } from "#/ui/kit/Row";
import { SelectionChip } from "#/ui/kit/SelectionChip";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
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

/** For whom a customer with a business orders. An organisation has no choice. */
export function PartyCard({ profile, party, onChoose }: Props) {
  const { navigate } = useStack<CustomerStackParams>();
  const { legalName, business } = profile;
  const { title } = headOf(business);
  const openProfile = () => navigate("CustomerBusiness");
  if (business.status !== "approved") {
    return (
      <Rows bare>
        <Row
          label={business_customer.task_question}
          title={business_customer.task_individual}
          hint={`${legalName}: ${lowerFirst(title)}`}
          onPress={openProfile}
          testID="cust-create-business-state"
        />
      </Rows>
    );
  }
  return (
    <CardWithHeader title={business_customer.task_question} bodyStyle={styles.body}>
      <Text variant="bodyStrong">{legalName}</Text>
      {business.suspension && (
        <InlineNotice
          title={title}
          body={business.suspension.message}
          actionLabel={business_customer.profile_title}
          onAction={openProfile}
          testID="cust-create-business-state"
        />
      )}
      {business.kind === "ip" && (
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
