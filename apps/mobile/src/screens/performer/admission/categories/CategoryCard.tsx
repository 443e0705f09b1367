import type { ActiveCategory } from "@quorvel/contract/categories";
import { StyleSheet, View } from "react-native";
import { Card } from "#/ui/kit/Card";
import { CheckboxRow, checkboxSide } from "#/ui/kit/CheckboxRow";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { space } from "#/ui/metrics";
import type { Standing } from "./admissionTo";
import { SubcategoryRow } from "./SubcategoryRow";

const BADGE = 30;

type Props = {
  category: ActiveCategory;
  isChosen: boolean;
  onToggle: () => void;
  disabled: boolean;
  standing: Standing;
};

/** A category to work in, and its subcategories. */
export function CategoryCard({ category, isChosen, onToggle, disabled, standing }: Props) {
  const { code, name, children } = category;
  return (
    <Card style={styles.card}>
      <View style={styles.category}>
        <CheckboxRow
          lead={<CategoryPin category={code} variant="flat" size={BADGE} />}
          label={name}
          checked={isChosen}
          onPress={onToggle}
          disabled={disabled}
          testID={`perf-categories-toggle-${code}`}
        />
      </View>
      <View style={styles.parts}>
        {children.map((subcategory) => (
          <SubcategoryRow
            key={subcategory.code}
            subcategory={subcategory}
            standing={standing}
            badgeSide={BADGE}
          />
        ))}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0, paddingVertical: space.line },
  // The subcategories start below the category's badge, to the right of the checkbox.
  parts: { marginLeft: checkboxSide + space.row },
  category: { paddingHorizontal: space.card },
});
