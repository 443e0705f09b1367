import { z } from "zod";
import { count, numberFromLiteral, uuid } from "../common";

/** Field types that several subjects of the console share. */

/**
 * A whole number whose own further rules, and those of its object, are judged for a fraction, too:
 * the library's `int()` would end the reading there and leave the other faults unsaid.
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

/** How many rows lie before the page, in lists that don't go on by a cursor. */
export const pageOffset = () => numberFromLiteral(count()).default(0);

/** A query key that stands once or several times; some lists also want to have `fewest` values. */
export const valueOrList = <T extends z.ZodType>(value: T, fewest = 0) =>
  z.union([value, z.array(value).min(fewest)]);

/** A page of a list that goes on at `nextCursor`; null on the last page. */
export const cursorPage = <Item extends z.ZodType>(item: Item) =>
  z.object({ items: z.array(item), nextCursor: z.string().nullable() });

/** A field that may hold anything, null included, or be absent. */
export const anything = () => z.unknown().optional();

export const jsonObject = () => z.record(z.string(), z.unknown());

/** The text "false" is true, too: the marketplace's server reads these filters like that. */
export const trueUnlessEmpty = () =>
  z.preprocess(
    (value: boolean | string) => (typeof value === "string" ? value !== "" : value),
    z.boolean(),
  );

/** "+7***1234": support and the chargeback queue refuse any other form. */
export const maskedPhone = () => z.string().regex(/^\+7\*{3}\d{4}$/);

/** A recorded position: nobody types these, so they are not held to the map's bounds. */
export const anyPoint = () => z.object({ lat: z.number(), lng: z.number() });

/** How likely a user is to cause a loss, as a traffic light. */
export const riskZone = () => z.enum(["green", "yellow", "red", "blocked"]);

/** Whose payout or payment it is. */
export const personSummary = () =>
  z.object({
    id: uuid(),
    firstName: z.string(),
    lastName: z.string(),
    phoneMasked: z.string(),
    avatarUrl: z.url().nullable(),
  });

/** Whether a partial change names anything to change; null is a change, too. */
export const changesAnything = (changes: object) =>
  Object.values(changes).some((value) => value !== undefined);
