import { inkOn } from "../contrast";

type CategoryStyle = { bg: string; fg: string };

const on = (bg: string): CategoryStyle => ({ bg, fg: inkOn(bg) });

/** Colours of pins by category and subcategory code. */
export const CATEGORY_STYLES: Readonly<Record<string, CategoryStyle>> = {
  LOAD: on("#2563EB"),
  COURIER: on("#0EA5E9"),
  CLEAN: on("#14B8A6"),
  REPAIR: on("#78716C"),
  REPAIR_BASIC: on("#78716C"),
  REPAIR_PRO: on("#44403C"),
  EVENT: on("#DB2777"),
  TUTOR: on("#7C3AED"),
  LABOR: on("#3730A3"),
  CARGO: on("#0E7490"),
  CARGO_GAZELLE: on("#0E7490"),
  CARGO_TRUCK: on("#0E7490"),
  CARGO_KMU: on("#0E7490"),
};

const unknown: CategoryStyle = on("#888780");

type Code = string | null | undefined;

/**
 * The table's entry for the subcategory, or else for the category. The codes come from the server.
 */
export function byCategory<Value>(
  table: Readonly<Record<string, Value>>,
  category: Code,
  subcategory?: Code,
): Value | undefined {
  const code = [subcategory, category].find((code) => code && Object.hasOwn(table, code));
  return code ? table[code] : undefined;
}

export const categoryStyle = (category: Code, subcategory?: Code): CategoryStyle =>
  byCategory(CATEGORY_STYLES, category, subcategory) ?? unknown;
