import type { ActiveCategoriesResponse } from "@quorvel/contract/categories";
import type { ObserverFeedTask } from "@quorvel/contract/observer";
import { formatLocalDDMM, formatLocalHHmm } from "#/i18n/schedule";

/** "06.03 · 01:30", by the clock of this device. */
export function formatWhen(time: string): string {
  const at = new Date(time);
  return Number.isNaN(at.getTime()) ? "—" : `${formatLocalDDMM(at)} · ${formatLocalHHmm(at)}`;
}

export type CategoryNames = ReadonlyMap<string, string>;

export const categoryNamesOf = (catalogue: ActiveCategoriesResponse | undefined): CategoryNames =>
  new Map(
    catalogue?.items
      .flatMap((category) => [category, ...category.children])
      .map(({ code, name }) => [code, name]),
  );

/** The subcategory's name, else the category's, else the code. */
export const catNameOf = (
  { categoryCode, subcategoryCode }: Pick<ObserverFeedTask, "categoryCode" | "subcategoryCode">,
  names: CategoryNames,
): string =>
  names.get(subcategoryCode ?? categoryCode) ??
  names.get(categoryCode) ??
  subcategoryCode ??
  categoryCode;
