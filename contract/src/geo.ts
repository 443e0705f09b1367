/*
 * Defines the messages that turn typed text or a point on the map into address suggestions, ask
 * whether a point is in the service area, and send recorded positions. Both address searches share
 * one limit on the count and one response schema, so the same code can read either answer. Numbers
 * that arrive as text pass through `numberFromText` before their range is checked.
 */
import { z } from "zod";
import {
  count,
  latitude,
  longitude,
  mapPoint,
  numberFromText,
  offsetDateTime,
  text,
} from "./common";

/** How a task's point was found. */
export const GeoResolutionSourceSchema = z.enum([
  "address_lookup",
  "map_pin",
  "reverse_geocode",
  "manual",
]);
export type GeoResolutionSource = z.infer<typeof GeoResolutionSourceSchema>;

/**
 * Strict: an unknown key makes the whole suggestion fail, where a plain `z.object` would drop it.
 * The nullable parts must still be present.
 */
export const AddressComponentsSchema = z.strictObject({
  kladrId: z.string().nullable(),
  fiasId: z.string().nullable(),
  regionKladrId: z.string().nullable(),
  city: z.string().nullable(),
  settlement: z.string().nullable(),
  street: z.string().nullable(),
  house: z.string().nullable(),
  geoLat: z.number(),
  geoLon: z.number(),
  /** Precision of the coordinates, from 0 (the house itself) to 5 (no place found). */
  qcGeo: numberFromText(z.number().int().min(0).max(5)),
});
export type AddressComponents = z.infer<typeof AddressComponentsSchema>;

export const AddressSuggestionSchema = z.object({
  value: z.string(),
  unrestrictedValue: z.string(),
  components: AddressComponentsSchema,
});
export type AddressSuggestion = z.infer<typeof AddressSuggestionSchema>;

/**
 * A missing count becomes 10; 0 and 21 are refused.
 */
const suggestionCount = () => z.number().int().min(1).max(20).default(10);

export const SuggestRequestSchema = z.object({
  q: text({ min: 1, max: 300 }),
  count: suggestionCount(),
});
export type SuggestRequest = z.infer<typeof SuggestRequestSchema>;

export const SuggestResponseSchema = z.object({ suggestions: z.array(AddressSuggestionSchema) });
export type SuggestResponse = z.infer<typeof SuggestResponseSchema>;

/**
 * Adds to the point's own fields; a request with nothing but the point searches within 100 metres.
 */
export const ReverseGeocodeRequestSchema = mapPoint().extend({
  radiusMeters: z.number().int().min(1).max(1000).default(100),
  count: suggestionCount(),
});
export type ReverseGeocodeRequest = z.infer<typeof ReverseGeocodeRequestSchema>;

/**
 * The same schema object under a second name, so a change to the suggestions reaches both
 * searches.
 */
export const ReverseGeocodeResponseSchema = SuggestResponseSchema;
export type ReverseGeocodeResponse = z.infer<typeof ReverseGeocodeResponseSchema>;

/** Travels in a URL, so its numbers arrive as text. */
export const ServiceAreaQuerySchema = z.object({
  lat: numberFromText(latitude()),
  lng: numberFromText(longitude()),
});
export type ServiceAreaQuery = z.infer<typeof ServiceAreaQuerySchema>;

export const ServiceAreaResponseSchema = z.object({ inServiceArea: z.boolean() });
export type ServiceAreaResponse = z.infer<typeof ServiceAreaResponseSchema>;

export const GpsTrailPointSchema = mapPoint().extend({
  accuracyM: z.number().min(0).optional(),
  recordedAt: offsetDateTime(),
});
export type GpsTrailPoint = z.infer<typeof GpsTrailPointSchema>;

/** The position of a performer who shares it. */
export const MyLocationRequestSchema = GpsTrailPointSchema.omit({ recordedAt: true });
export type MyLocationRequest = z.infer<typeof MyLocationRequestSchema>;

/**
 * An empty batch is refused, and a longer trail has to be split: 250 points take three requests.
 */
export const GpsTrailRequestSchema = z.object({
  points: z.array(GpsTrailPointSchema).min(1).max(100),
});
export type GpsTrailRequest = z.infer<typeof GpsTrailRequestSchema>;

/**
 * Only a number comes back, so the sender can't tell from it which points were left out.
 */
export const GpsTrailResponseSchema = z.object({ accepted: count() });
export type GpsTrailResponse = z.infer<typeof GpsTrailResponseSchema>;
