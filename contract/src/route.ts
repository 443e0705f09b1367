/*
 * Defines and checks the data of a multi-point route as it is sent, shown and worked through.
 * RouteInputSchema checks each point by itself and then the rules that span points. The answers
 * come in two levels of detail: preview points with only an area and an approximate location, and
 * full points with address and contacts. The last schemas cover arrival at a point: asking to
 * upload a photo, reporting the arrival and the answer to it. The types are inferred from the
 * schemas, so a changed field changes both.
 */
import { z } from "zod";
import { CargoFactViewSchema, StoredCargoTaskDetailsSchema } from "./cargo";
import { CargoPointDetailsSchema } from "./cargo-point";
import {
  count,
  dateTime,
  mapPoint,
  offsetDateTime,
  PHONE_RE,
  TIME_HHMM_RE,
  text,
  uuid,
} from "./common";
import { isLoading, isUnloading, RoutePointOperationSchema } from "./route-operation";
import { PhotoMimeTypeSchema } from "./shared";
import { CargoVehicleChoiceSchema } from "./vehicle";

/**
 * The limits also appear in the Russian messages, whose noun forms fit these numbers (2 точки, 10
 * точек), so a new limit may need a new word form.
 */
export const ROUTE_MIN_POINTS = 2;
export const ROUTE_MAX_POINTS = 10;

/** The storage key of a photo attached before its task exists. */
export const BriefPhotoKeySchema = text({ max: 512 }).regex(
  /^tasks\/drafts\/[0-9a-f-]{36}\/[0-9a-f-]{36}\.(jpg|jpeg|png|webp)$/i,
  "Некорректный S3-ключ для фото задания (brief)",
);
/**
 * To the type checker this is a plain string; the key format is enforced only by parsing.
 */
export type BriefPhotoKey = z.infer<typeof BriefPhotoKeySchema>;

/**
 * The field may be left out, but null and an empty string are refused, unlike in
 * RouteSchedulePoint.
 */
const windowTime = () => z.string().regex(TIME_HHMM_RE, "Формат времени: ЧЧ:ММ").optional();

/**
 * A point has no number of its own here: its place in the array sets the order of the visit.
 */
export const RoutePointInputSchema = z.object({
  operation: RoutePointOperationSchema,
  cargo: CargoPointDetailsSchema.optional(),
  address: text({ trim: true, min: 1, max: 300 }),
  addressDetails: text({ trim: true, max: 200 }).optional(),
  location: mapPoint(),
  /** The name of the batch loaded here. */
  title: text({ trim: true, max: 60 }).optional(),
  instructions: text({ trim: true, min: 1, max: 1000 }).optional(),
  briefPhotos: z.array(BriefPhotoKeySchema).max(3).optional(),
  cargoDescription: text({ trim: true, max: 500 }).optional(),
  contactName: text({ trim: true, max: 120 }).optional(),
  contactPhone: text({ trim: true }).regex(PHONE_RE, "Телефон в формате +7XXXXXXXXXX").optional(),
  windowFrom: windowTime(),
  windowTo: windowTime(),
});
export type RoutePointInput = z.infer<typeof RoutePointInputSchema>;

export const RouteInputSchema = z
  .array(RoutePointInputSchema)
  .min(ROUTE_MIN_POINTS, `В маршруте минимум ${ROUTE_MIN_POINTS} точки`)
  .max(ROUTE_MAX_POINTS, `В маршруте максимум ${ROUTE_MAX_POINTS} точек`)
  .superRefine((points, ctx) => {
    // Adds an issue without stopping, so one pass can report several broken rules. An empty path
    // puts the issue on the route as a whole.
    const report = (path: PropertyKey[], message: string) =>
      ctx.addIssue({ code: "custom", path, message });
    // Nothing is on board before the first point, so "both", which unloads first, is refused here
    // along with "dropoff". An empty array fails this too.
    if (points[0]?.operation !== "pickup") {
      report([0, "operation"], "Первая точка маршрута — всегда «Забрать»");
    }
    if (!points.some(({ operation }) => isLoading(operation))) {
      report([], "Нужна хотя бы одна точка погрузки");
    }
    // A "both" point counts as loading and as unloading, so a pickup followed by "both" is a
    // complete route.
    if (!points.some(({ operation }) => isUnloading(operation))) {
      report([], "Нужна хотя бы одна точка разгрузки");
    }
    points.forEach(({ windowFrom, windowTo }, index) => {
      // Zero-padded "HH:MM" strings sort in the order of time, so "12:30" > "12:00" needs no
      // parsing. Equal times pass, and a window with one end missing isn't compared.
      if (windowFrom && windowTo && windowFrom > windowTo) {
        report([index, "windowTo"], "Окно заканчивается раньше, чем начинается");
      }
    });
  });
export type RouteInput = z.infer<typeof RouteInputSchema>;

/**
 * Answers need only two numbers here, whereas points sent by a client go through mapPoint().
 */
const answeredLocation = () => z.object({ lat: z.number(), lng: z.number() });
/**
 * Numbering starts at 1; zero is refused.
 */
const seq = () => z.number().int().positive();

/** A point in full, as the customer and the accepted carrier see it. */
export const RoutePointViewSchema = z.object({
  cargo: CargoPointDetailsSchema.nullish(),
  id: uuid(),
  seq: seq(),
  operation: RoutePointOperationSchema,
  address: z.string(),
  addressDetails: z.string().nullable(),
  location: answeredLocation(),
  title: z.string().nullable().default(null),
  instructions: z.string().nullable().default(null),
  briefPhotos: z.array(z.string()).default([]),
  briefPhotoUrls: z.array(z.string()).default([]),
  cargoDescription: z.string().nullable(),
  contactName: z.string().nullable(),
  contactPhone: z.string().nullable(),
  windowFrom: z.string().nullable(),
  windowTo: z.string().nullable(),
  arrivedAt: dateTime().nullable(),
  arrivalPhotos: z.array(z.string()),
  arrivalPhotoUrls: z.array(z.string()),
});
/**
 * This is the type after parsing: fields with a default, such as title and briefPhotos, are always
 * present in it, even if the answer left them out.
 */
export type RoutePointView = z.infer<typeof RoutePointViewSchema>;

export const RouteSummarySchema = z.object({
  totalPoints: count(),
  pickupCount: count(),
  dropoffCount: count(),
  /** Measured in straight lines, not along roads. */
  approxKm: count().optional(),
});
export type RouteSummary = z.infer<typeof RouteSummarySchema>;

/** `complete` is false when some batches have no such figure. */
const metric = () => z.object({ value: z.number().positive().nullable(), complete: z.boolean() });

/**
 * A value is positive or null, never zero. This matches routeCargoMetrics, which drops figures
 * that aren't above zero and gives null when none is left.
 */
export const RouteCargoMetricsSchema = z.object({
  weightKg: metric(),
  lengthM: metric(),
  volumeM3: metric(),
});
export type RouteCargoMetrics = z.infer<typeof RouteCargoMetricsSchema>;

/** A point as a carrier sees it before accepting the task: the area, without the address. */
export const RoutePreviewPointSchema = z.object({
  seq: seq(),
  operation: RoutePointOperationSchema,
  areaLabel: z.string().nullable(),
  locationApprox: answeredLocation(),
  cargoTitles: z.array(z.string()),
  unloadCargoTitles: z.array(z.string()).optional(),
  loadMetrics: RouteCargoMetricsSchema.nullish(),
  unloadMetrics: RouteCargoMetricsSchema.nullish(),
  cargoDescription: z.string().nullish(),
  briefPhotoUrls: z.array(z.string()),
  windowFrom: z.string().nullable(),
  windowTo: z.string().nullable(),
});
export type RoutePreviewPoint = z.infer<typeof RoutePreviewPointSchema>;

/**
 * A reader must not take an empty points array for a route without points: summary is always
 * there, and previewPoints may describe the stops instead.
 */
export const RouteViewSchema = z.object({
  craneRequired: z.boolean().optional(),
  eligibleVehicles: z.array(CargoVehicleChoiceSchema).optional(),
  selectedVehicle: CargoVehicleChoiceSchema.nullish(),
  previewPoints: z.array(RoutePreviewPointSchema).optional(),
  cargo: StoredCargoTaskDetailsSchema.nullish(),
  facts: z.array(CargoFactViewSchema).optional(),
  cargoVersion: z.literal(6).optional(),
  summary: RouteSummarySchema,
  /** Empty while the full points are withheld, before acceptance. */
  points: z.array(RoutePointViewSchema),
});
export type RouteView = z.infer<typeof RouteViewSchema>;

export const RouteArrivalPhotoPresignRequestSchema = z.object({ mimeType: PhotoMimeTypeSchema });
export type RouteArrivalPhotoPresignRequest = z.infer<typeof RouteArrivalPhotoPresignRequestSchema>;

export const ArriveAtRoutePointRequestSchema = z.object({
  clientRecordedAt: offsetDateTime().optional(),
  location: mapPoint(),
  photos: z
    .array(text({ min: 1, max: 200 }))
    .max(5)
    .default([]),
});
/**
 * Because of the default, photos is a required array in this type, although a client may omit it.
 */
export type ArriveAtRoutePointRequest = z.infer<typeof ArriveAtRoutePointRequestSchema>;

/**
 * totalPoints reuses seq() and so must be at least 1, while arrivedCount is an ordinary count().
 */
export const ArriveAtRoutePointResponseSchema = z.object({
  seq: seq(),
  arrivedAt: dateTime(),
  firstArrival: z.boolean(),
  arrivedCount: count(),
  totalPoints: seq(),
  consumedPhotos: z.array(z.string()),
});
export type ArriveAtRoutePointResponse = z.infer<typeof ArriveAtRoutePointResponseSchema>;
