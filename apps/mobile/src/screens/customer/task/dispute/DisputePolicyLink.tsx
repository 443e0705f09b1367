/*
 * Renders a link row that opens the PolicyDoc screen with the dispute policy, passing the document
 * type and its title from the legal texts; the caller supplies only the test ID.
 */
import { legal } from "../../../../i18n/ru/legal";
import type { CustomerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { LinkRow } from "../../../../ui/kit/LinkRow";

export function DisputePolicyLink({ testID }: { testID: string }) {
  const navigation = useStack<CustomerStackParams>();
  return (
    <LinkRow
      title={legal.dispute_policy_link}
      onPress={() =>
        navigation.navigate("PolicyDoc", {
          docType: "dispute_policy",
          title: legal.doc_type_labels.dispute_policy,
        })
      }
      testID={testID}
    />
  );
}
