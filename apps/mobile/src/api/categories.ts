import {
  type ActiveCategoriesResponse,
  ActiveCategoriesResponseSchema,
} from "@quorvel/contract/categories";
import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { OFFLINE_CACHE_GC_TIME } from "#/session/queryPersist";
import { FRESH_MS } from "./freshness";
import { categoriesKey } from "./keys";
import { KEEP_SESSION } from "./request/client";
import { query } from "./request/path";
import { getAs } from "./request/requests";

/**
 * The catalogue also tells which tasks carry cargo, so it is kept for reading without a network.
 * Everybody may read it: a refusal says nothing about the session.
 */
export const useCategories = (city = "Тверь") =>
  useQuery({
    queryKey: categoriesKey(city),
    queryFn: () =>
      getAs(ActiveCategoriesResponseSchema, `/categories/active${query({ city })}`, {
        ...KEEP_SESSION,
        noStore: true,
      }),
    // The former city's catalogue is much the same, so forms keep showing it until the new one loads.
    placeholderData: keepPreviousData,
    staleTime: FRESH_MS.settled,
    gcTime: OFFLINE_CACHE_GC_TIME,
    refetchOnMount: "always",
  });

/** Gives the name of a category or subcategory. An unknown code is shown as it is. */
export function useCategoryNames(): (code: string) => string {
  const categories = useCategories().data?.items ?? [];
  const all = categories.flatMap((category) => [category, ...category.children]);
  return (code) => all.find((each) => each.code === code)?.name ?? code;
}

type Code = string | null | undefined;

/** Whether only entrepreneurs may do such a task. False until the catalogue has loaded. */
export const useCategoryRequiresIp = (category: Code, subcategory: Code): boolean =>
  useRequiresIp()(category, subcategory);

/** The same for a list, which reads the catalogue once for all of its rows. */
export function useRequiresIp(): (category: Code, subcategory: Code) => boolean {
  const catalogue = useCategories().data;
  return (category, subcategory) => requiresIp(catalogue, category, subcategory);
}

function requiresIp(
  catalogue: ActiveCategoriesResponse | undefined,
  category: Code,
  subcategory: Code,
): boolean {
  const parent = catalogue?.items.find(({ code }) => code === category);
  const child = parent?.children.find(({ code }) => code === subcategory);
  return (child ?? parent)?.requiresIp ?? false;
}
