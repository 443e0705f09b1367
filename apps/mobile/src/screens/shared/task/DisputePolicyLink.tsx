import { useNavigation } from "@react-navigation/native";
import { legal } from "#/i18n/ru/legal";
import { Row, Rows } from "#/ui/kit/Row";

export function DisputePolicyLink({ testID }: { testID: string }) {
  const navigation = useNavigation();
  return (
    <Rows>
      <Row
        icon="scale"
        title={legal.dispute_policy_link}
        onPress={() =>
          navigation.navigate("PolicyDoc", {
            docType: "dispute_policy",
            title: legal.doc_type_labels.dispute_policy,
          })
        }
        testID={testID}
      />
    </Rows>
  );
}
