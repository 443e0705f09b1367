import type {
  ActiveCategoriesResponse,
  ActiveCategory,
  ActiveSubcategory,
} from "@quorvel/contract/categories";

/** What the chosen category makes of the form. */
export type TaskKind = {
  category: ActiveCategory | undefined;
  subcategory: ActiveSubcategory | undefined;
  /** A cargo task: a route of points in place of one address. */
  routeMode: boolean;
  /** Priced by the hour. */
  hourly: boolean;
  meetingPoints: boolean;
  floorKop: number | null;
  ceilingKop: number | null;
  maxDaysAhead: number;
};

/** A subcategory's settings replace all those of its category, even where it has no price limit. */
export function taskKind(
  catalogue: ActiveCategoriesResponse | undefined,
  categoryCode: string,
  subcategoryCode: string | undefined,
): TaskKind {
  const category = catalogue?.items.find(({ code }) => code === categoryCode);
  const subcategory = category?.children.find(({ code }) => code === subcategoryCode);
  const settings = subcategory ?? category;
  const routeMode = settings?.requiresIp ?? false;
  return {
    category,
    subcategory,
    routeMode,
    hourly: !routeMode && settings?.pricingUnit === "hour",
    meetingPoints: settings?.meetingPointEnabled ?? false,
    floorKop: settings?.priceFloorKop ?? null,
    ceilingKop: settings?.priceCeilingKop ?? null,
    maxDaysAhead: catalogue?.scheduling.maxDaysAhead ?? 4,
  };
}
