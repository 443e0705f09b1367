import type { ActiveSubcategory } from "@quorvel/contract/categories";
import { StyleSheet, View } from "react-native";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Row } from "#/ui/kit/Row";
import { StateMark, stateWordColor } from "#/ui/kit/StateMark";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { type Admission, admissionTo, type Standing } from "./admissionTo";

type Props = {
  subcategory: ActiveSubcategory;
  standing: Standing;
  /** The width of the category's badge: the marks stand below it. */
  badgeSide: number;
};

/** A subcategory. It is chosen with its category, but may need an admission. */
export function SubcategoryRow({ subcategory, standing, badgeSide }: Props) {
  const { code, name } = subcategory;
  const admission = admissionTo(subcategory, standing);
  const testID = `perf-categories-subcat-${code}`;
  if (admission) return <AdmissionRow {...{ admission, name, badgeSide, testID }} />;
  return (
    <View testID={testID} style={[styles.plain, { marginLeft: badgeSide + space.row }]}>
      <Text variant="secondary" color="textSecondary">
        {name}
      </Text>
    </View>
  );
}

type AdmissionProps = {
  admission: Admission;
  name: string;
  badgeSide: number;
  testID: string;
};

function AdmissionRow({ admission, name, badgeSide, testID }: AdmissionProps) {
  const { state, label, opens } = admission;
  const { navigate } = useStack<PerformerStackParams>();
  return (
    <Row
      lead={
        <View style={[styles.mark, { width: badgeSide }]}>
          <StateMark state={state} />
        </View>
      }
      title={name}
      value={label}
      valueColor={state === "none" && opens ? "brandText" : stateWordColor[state]}
      onPress={opens ? () => navigate(...opens) : undefined}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({
  plain: { paddingLeft: space.card, paddingRight: space.card, paddingVertical: space.line / 2 },
  mark: { alignItems: "center" },
});
