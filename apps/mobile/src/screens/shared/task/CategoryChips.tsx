import { useCategories } from "#/api/categories";
import { FilterChips } from "#/ui/kit/FilterChips";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { categoryStyle } from "#/ui/map/categoryStyle";
import { space } from "#/ui/metrics";

const all = "all";

type Props = {
  /** On the chip that shows tasks of all categories. */
  allLabel: string;
  selected: string | null;
  onSelect: (code: string | null) => void;
  testPrefix: string;
};

/** Narrows a list of tasks to one category. */
export function CategoryChips({ allLabel, selected, onSelect, testPrefix }: Props) {
  const categories = useCategories().data?.items ?? [];
  return (
    <FilterChips
      quiet
      options={[
        { key: all, label: allLabel },
        ...categories.map(({ code, name }) => ({
          key: code,
          label: name,
          selectedColor: categoryStyle(code).bg,
          icon: (color: string) => (
            <CategoryPin category={code} variant="glyph" size={16} color={color} />
          ),
        })),
      ]}
      value={selected ?? all}
      onChange={(key) => onSelect(key === all ? null : key)}
      testPrefix={testPrefix}
      edgePadding={space.screen}
    />
  );
}
