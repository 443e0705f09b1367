import { fill } from "./fill";
import { pluralForm } from "./plural";

type Forms = { one: string; few: string; many: string };

/** Chooses a counter's text for a number and writes the number into it. */
export const pluralCount = (n: number, forms: Forms): string =>
  fill(forms[pluralForm(n)], { count: n });
