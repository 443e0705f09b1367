import { z } from "zod";

/**
 * The field types that the whole contract shares. Some of the schema library's own types follow
 * other rules than the marketplace's server, so all modules use these instead.
 */

/** The type of any schema here that reads a `T`. */
export type Schema<T> = z.ZodType<T>;
export type Issue = z.core.$ZodIssue;

/** Builds a schema once for all fields of its type, because building takes time. */
const once = <T>(build: () => T): (() => T) => {
  let built: T | undefined;
  return () => {
    built ??= build();
    return built;
  };
};

type TextRules = {
  min?: number;
  max?: number;
  length?: number;
  trim?: boolean;
  /** The error message: one for both bounds, or one for each. */
  message?: string | { short?: string; long?: string };
};

/**
 * Text whose length is counted in UTF-16 units, as the server and text fields do; the library
 * counts code points. `trim` removes white space around the text first.
 */
export function text({ min, max, length, trim, message }: TextRules = {}) {
  const base = trim ? z.string().trim() : z.string();
  const low = length ?? min;
  const high = length ?? max;
  if (low === undefined && high === undefined) return base;
  const { short, long } = typeof message === "object" ? message : { short: message, long: message };
  return base.check((check) => {
    const size = check.value.length;
    const about = {
      origin: "string",
      inclusive: true,
      input: check.value,
      continue: true,
    } as const;
    // Without a message here, the library adds its own.
    const worded = (said?: string) => (said === undefined ? about : { ...about, message: said });
    if (low !== undefined && size < low) {
      check.issues.push({ ...worded(short), code: "too_small", minimum: low });
    } else if (high !== undefined && size > high) {
      check.issues.push({ ...worded(long), code: "too_big", maximum: high });
    }
  });
}

const plainUuid = once(() => z.guid());
/** A UUID of any version: 8-4-4-4-12 hexadecimal digits. */
export const uuid = (message?: string) => (message === undefined ? plainUuid() : z.guid(message));

/** An instant in UTC, ending in "Z". */
export const dateTime = once(() => z.iso.datetime());
/** An instant that may carry an offset instead of "Z": documents and times recorded on a device. */
export const offsetDateTime = once(() => z.iso.datetime({ offset: true }));

export const DATE_RE = /^\d{4}-\d{2}-\d{2}$/;
/** "HH:MM", a local time of day. */
export const TIME_HHMM_RE = /^([01]\d|2[0-3]):[0-5]\d$/;

/** Whether "YYYY-MM-DD" names a day that exists. */
export function isCalendarDate(value: string): boolean {
  if (!DATE_RE.test(value)) return false;
  const time = Date.parse(`${value}T00:00:00Z`);
  return !Number.isNaN(time) && new Date(time).toISOString().slice(0, 10) === value;
}

/** A day that exists, written "YYYY-MM-DD". */
export const calendarDate = (message = "Некорректная дата") =>
  z.string().refine(isCalendarDate, message);

/**
 * A number that may arrive as decimal text, as everything in a URL query does. Null, booleans and
 * blank text stay what they are and fail: the library's own coercion would read them as 0 or 1.
 * The argument's type is what callers may write; without one the compiler lets anything through.
 */
export const numberFromText = <T extends z.ZodType<number, number>>(schema: T) =>
  z.preprocess(
    (value: number | string) =>
      typeof value === "string" && /^[+-]?\d+(\.\d+)?$/.test(value.trim()) ? Number(value) : value,
    schema,
  );

/**
 * The same for the acquiring bank and for most of the console's queries, which read any numeric
 * literal, and an empty text as 0.
 */
export const numberFromLiteral = <T extends z.ZodType<number, number>>(schema: T) =>
  z.preprocess(
    (value: number | string) => (typeof value === "string" ? Number(value) : value),
    schema,
  );

/** A boolean that may arrive as the text "true" or "false"; any other text fails. */
export const booleanFromText = once(() =>
  z.preprocess(
    (value: boolean | string) => (value === "true" ? true : value === "false" ? false : value),
    z.boolean(),
  ),
);

export const count = once(() => z.number().int().min(0));
/** An amount that the server computed, in whole kopecks. */
export const kopecks = once(() => z.number().int().min(0));

export const latitude = once(() => z.number().min(-90).max(90));
export const longitude = once(() => z.number().min(-180).max(180));
/** A point on the map. */
export const mapPoint = once(() => z.object({ lat: latitude(), lng: longitude() }));

const DECIMAL_RE = /^\d{1,7}(\.\d{1,3})?$/;

/** Kilograms, metres, cubic metres and tonnes: exact decimal text, never a floating number. */
export const positiveDecimal = once(() =>
  z
    .string()
    .trim()
    .regex(DECIMAL_RE, "Введите положительное число")
    .refine(
      (value) => !DECIMAL_RE.test(value) || Number(value) > 0,
      "Значение должно быть больше нуля",
    ),
);

export const personName = once(() => text({ trim: true, min: 3, max: 160 }));

export const PHONE_RE = /^\+7\d{10}$/;
/** A Russian mobile number as it travels: "+7" and ten digits. */
export const phone = (message = "Телефон в формате +7XXXXXXXXXX") =>
  z.string().regex(PHONE_RE, message);

/** A link with a given beginning. Text that is no link at all gets only one error. */
const urlBeginning = (beginning: RegExp, message: string) =>
  z.url({ error: message, abort: true }).regex(beginning, message);
/** A link that begins with "https://" in any letter case. */
export const httpsUrl = (message: string) => urlBeginning(/^https:\/\//i, message);
/** A link that begins with "http://" or "https://" in any letter case. */
export const webUrl = (message: string) => urlBeginning(/^https?:\/\//i, message);

/** The former page's `nextCursor`, in the query for the next page. */
export const pageCursor = (max = 500) => text({ min: 1, max });
