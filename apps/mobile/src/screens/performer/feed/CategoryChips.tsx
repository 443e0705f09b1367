/*
 * Draws the category filter of the feed as a row of chips, with one more chip in front that lifts
 * the filter. The parent holds the choice and stands for "no filter" with null, which is turned
 * into a chip key on the way in and back into null on the way out.
 */
import { useCategories } from "../../../api/categories";
import { feed } from "../../../i18n/ru/mode/performer/feed";
import { FilterChips } from "../../../ui/kit/FilterChips";
import { CategoryPin } from "../../../ui/map/CategoryPin";
import { categoryStyle } from "../../../ui/map/categoryStyle";
import { space } from "../../../ui/metrics";

/**
 * Chips need a string key, so this one stands for null. A category whose code was also "all"
 * couldn't be chosen.
 */
const all = "all";

type Props = { selected: string | null; onSelect: (code: string | null) => void };

export function CategoryChips({ selected, onSelect }: Props) {
  // Until the categories are read, only the chip for all of them is there.
  const categories = useCategories().data?.items ?? [];
  return (
    <FilterChips
      quiet
      options={[
        { key: all, label: feed.filter_category_all },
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
      testPrefix="perf-feed-category"
      edgePadding={space.screen}
    />
  );
}
