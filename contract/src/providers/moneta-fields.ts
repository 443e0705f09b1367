import { z } from "zod";
import { text } from "../common";

/** What several messages of the payment operator have in common; the package doesn't export it. */

/** Non-empty text or a whole number, kept as it came. */
export const operatorId = () => z.union([text({ min: 1 }), z.number().int().positive()]);
export const textOrNumber = () => z.union([z.string(), z.number()]);

/** The operator writes a list of one element as the element alone; it is read as a list. */
export const monetaListOf = <T extends z.ZodType>(element: T) =>
  z.preprocess(
    (value: z.input<T> | z.input<T>[]) => (Array.isArray(value) ? value : [value]),
    z.array(element),
  );
