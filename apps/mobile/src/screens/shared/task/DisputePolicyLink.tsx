import { useNavigation } from "@react-navigation/native";
import { legal } from "../../../i18n/ru/legal";
import { LinkRow } from "../../../ui/kit/LinkRow";

export function DisputePolicyLink({ testID }: { testID: string }) {
  const navigation = useNavigation();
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
