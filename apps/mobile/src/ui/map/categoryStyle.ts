type CategoryStyle = { bg: string; fg: string };

const white = "#FFFFFF";

/** Colours of pins by category and subcategory code. */
export const CATEGORY_STYLES: Readonly<Record<string, CategoryStyle>> = {
  LOAD: { bg: "#2563EB", fg: white },
  COURIER: { bg: "#0EA5E9", fg: white },
  CLEAN: { bg: "#14B8A6", fg: white },
  REPAIR: { bg: "#78716C", fg: white },
  REPAIR_BASIC: { bg: "#78716C", fg: white },
  REPAIR_PRO: { bg: "#44403C", fg: white },
  EVENT: { bg: "#DB2777", fg: white },
  TUTOR: { bg: "#7C3AED", fg: white },
  LABOR: { bg: "#3730A3", fg: white },
  CARGO: { bg: "#0E7490", fg: white },
  CARGO_GAZELLE: { bg: "#0E7490", fg: white },
  CARGO_TRUCK: { bg: "#0E7490", fg: white },
  CARGO_KMU: { bg: "#0E7490", fg: white },
};

const unknown: CategoryStyle = { bg: "#888780", fg: white };

type Code = string | null | undefined;

/** What a table says of a subcategory, else of its category. Codes come from the server. */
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
