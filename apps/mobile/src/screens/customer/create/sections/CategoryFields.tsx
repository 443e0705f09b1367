/*
 * Lets the customer choose a category and, where it has children, an optional subcategory. The
 * caller loads the categories; the choice lives in the draft as codes, and the subcategory chips
 * are derived from the chosen code on each render. A hint under the tiles covers an empty list and
 * a missing choice, while a loading indicator stands in for it during the load.
 */
import type { ActiveCategoriesResponse } from "@quorvel/contract/categories";
import { StyleSheet, View } from "react-native";
import { create } from "#/i18n/ru/mode/customer/create";
import { ChipGroup } from "#/ui/kit/ChipGroup";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { SelectionChip } from "#/ui/kit/SelectionChip";
import { Text } from "#/ui/kit/Text";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { space } from "#/ui/metrics";
import { useCustCreateDraft } from "../draft";
import { CategoryTile } from "./CategoryTile";

type Props = { categories: { data: ActiveCategoriesResponse | undefined; isPending: boolean } };

export function CategoryFields({ categories }: Props) {
  const set = useCustCreateDraft((draft) => draft.set);
  const category = useCustCreateDraft((draft) => draft.category);
  const subcategoryId = useCustCreateDraft((draft) => draft.subcategoryId);
  // Without data the list is empty, so the rest of the component needs no separate case for it.
  const items = categories.data?.items ?? [];
  // A code that isn't in the list, such as the empty one before a choice, finds no category and
  // hides the subcategory group.
  const subcategories = items.find(({ code }) => code === category)?.children ?? [];

  // The subcategory is cleared along with the change, since its code belongs to the former
  // category's children. Pressing the category that is already chosen clears it as well. Undefined
  // means "no subcategory" and selects the first chip of that group.
  const chooseCategory = (code: string) => {
    set("category", code);
    set("subcategoryId", undefined);
  };

  return (
    <View style={styles.section}>
      <View style={styles.group}>
        <ChipGroup label={create.category_label}>
          {categories.isPending && <LoadingIndicator />}
          {items.map(({ code, name }) => (
            <CategoryTile
              key={code}
              code={code}
              name={name}
              selected={code === category}
              onPress={() => chooseCategory(code)}
              testID={`cust-create-cat-${code}`}
            />
          ))}
        </ChipGroup>
        <CategoryHint isEmpty={items.length === 0} isChosen={category !== ""} {...categories} />
      </View>

      {subcategories.length > 0 && (
        <ChipGroup label={create.subcategory_label}>
          <SelectionChip
            label={create.subcategory_optional}
            accessibilityLabel="Без подкатегории"
            selected={subcategoryId === undefined}
            onPress={() => set("subcategoryId", undefined)}
            testID="cust-create-subcat-none"
          />
          {subcategories.map(({ code, name }) => (
            <SelectionChip
              key={code}
              label={name}
              selected={code === subcategoryId}
              onPress={() => set("subcategoryId", code)}
              glyph={(color) => (
                <CategoryPin
                  category={category}
                  subcategoryCode={code}
                  variant="glyph"
                  size={16}
                  color={color}
                />
              )}
              testID={`cust-create-subcat-${code}`}
            />
          ))}
        </ChipGroup>
      )}
    </View>
  );
}

type HintProps = { isPending: boolean; isEmpty: boolean; isChosen: boolean };

function CategoryHint({ isPending, isEmpty, isChosen }: HintProps) {
  // The order matters: an empty list during loading says nothing yet. After that, 0 items show the
  // empty text even if the draft still holds a category, and 5 items with no choice show the
  // prompt to choose.
  if (isPending || (isChosen && !isEmpty)) return null;
  return (
    <Text variant="label" color="textSecondary">
      {isEmpty ? create.categories_empty : create.category_hint_empty}
    </Text>
  );
}

const styles = StyleSheet.create({
  section: { gap: space.block },
  group: { gap: space.item },
});
