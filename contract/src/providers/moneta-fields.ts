import { z } from "zod";
import { text } from "../common";

/** Field types of several messages of the payment operator. The package doesn't export them. */

/** Non-empty text or a whole number, kept as it came. */
export const operatorId = () => z.union([text({ min: 1 }), z.number().int().positive()]);
export const textOrNumber = () => z.union([z.string(), z.number()]);

/** A list. The operator sends a list with one element as the element alone. */
export const monetaListOf = <T extends z.ZodType>(element: T) =>
  z.preprocess(
    (value: z.input<T> | z.input<T>[]) => (Array.isArray(value) ? value : [value]),
    z.array(element),
  );
