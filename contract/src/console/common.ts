import { z } from "zod";
import { count, numberFromLiteral, uuid } from "../common";

/** Field types that several subjects of the console share. */

/**
 * A whole number. Unlike with the library's `int()`, a fraction doesn't end the check: the answer
 * also names the errors of the other rules.
 */
export const wholeNumber = (message?: string) =>
  z.number().check(({ value: input, issues }) => {
    if (Number.isInteger(input)) return;
    const issue = { code: "invalid_type", expected: "int", input, continue: true } as const;
    issues.push(message === undefined ? issue : { ...issue, message });
  });

/** How many rows a list's query asks for. */
export const pageLimit = (max: number, standard: number) =>
  numberFromLiteral(wholeNumber().min(1).max(max)).default(standard);

/** How many rows to skip, in lists without a cursor. */
export const pageOffset = () => numberFromLiteral(count()).default(0);

/** A query parameter that may be repeated. A list of its values must have at least `fewest`. */
export const valueOrList = <T extends z.ZodType>(value: T, fewest = 0) =>
  z.union([value, z.array(value).min(fewest)]);

/** A page of a list. `nextCursor` leads to the next page, and is null on the last one. */
export const cursorPage = <Item extends z.ZodType>(item: Item) =>
  z.object({ items: z.array(item), nextCursor: z.string().nullable() });

/** A field that may hold anything, null included, or be absent. */
export const anything = () => z.unknown().optional();

export const jsonObject = () => z.record(z.string(), z.unknown());

/** Any text is true, even "false": the marketplace's server reads these filters like that. */
export const trueUnlessEmpty = () =>
  z.preprocess(
    (value: boolean | string) => (typeof value === "string" ? value !== "" : value),
    z.boolean(),
  );

/** "+7***1234": support and the chargeback queue refuse any other form. */
export const maskedPhone = () => z.string().regex(/^\+7\*{3}\d{4}$/);

/** A recorded position. Nobody types these, so the map's bounds aren't checked. */
export const anyPoint = () => z.object({ lat: z.number(), lng: z.number() });

/** How likely a user is to cause a loss, as a traffic light. */
export const riskZone = () => z.enum(["green", "yellow", "red", "blocked"]);

/** The person to whom a payout or a payment belongs. */
export const personSummary = () =>
  z.object({
    id: uuid(),
    firstName: z.string(),
    lastName: z.string(),
    phoneMasked: z.string(),
    avatarUrl: z.url().nullable(),
  });

/** Whether a request has at least one field to change. Setting a field to null is a change. */
export const changesAnything = (changes: object) =>
  Object.values(changes).some((value) => value !== undefined);
