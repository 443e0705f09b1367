import { z } from "zod";
import { numberFromText } from "../common";

/** Field types that several subjects of the console share. */

/** How many rows a list's query asks for. */
export const pageLimit = (max: number, standard: number) =>
  numberFromText(z.number().int().min(1).max(max)).default(standard);

/** A page of a list that goes on at `nextCursor`; null on the last page. */
export const cursorPage = <Item extends z.ZodType>(item: Item) =>
  z.object({ items: z.array(item), nextCursor: z.string().nullable() });

/** A field that may hold anything, null included, or be absent. */
export const anything = () => z.unknown().optional();

/** The text "false" is true, too: the marketplace's server reads these filters like that. */
export const trueUnlessEmpty = () =>
  z.preprocess(
    (value: boolean | string) => (typeof value === "string" ? value !== "" : value),
    z.boolean(),
  );

/** "+7***1234": support and the chargeback queue refuse any other form. */
export const maskedPhone = () => z.string().regex(/^\+7\*{3}\d{4}$/);
