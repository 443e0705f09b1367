import {
  ReverseGeocodeRequestSchema,
  ReverseGeocodeResponseSchema,
  ServiceAreaResponseSchema,
  SuggestResponseSchema,
} from "@quorvel/contract/geo";
import { useQuery } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import { addressSuggestionsKey, serviceAreaKey } from "./keys";
import { query } from "./request/path";
import { getAs, postAs, type Written } from "./request/requests";
import { useAction } from "./request/useAction";

type Point = { lat: number; lng: number };

/** A shorter text would match too many addresses. */
export const SHORTEST_ADDRESS_SEARCH = 3;
/** The user may choose a point without an address, but has to wait for the answer first. */
const LONGEST_LOOKUP_MS = 10_000;

/** Addresses that match what is typed so far. The caller waits for a pause in the typing. */
export function useSuggestAddresses(text: string, { enabled = true } = {}) {
  const q = text.trim();
  return useQuery({
    queryKey: addressSuggestionsKey(q),
    queryFn: () => getAs(SuggestResponseSchema, `/addresses/suggest${query({ q })}`),
    enabled: enabled && q.length >= SHORTEST_ADDRESS_SEARCH,
    staleTime: FRESH_MS.daily,
  });
}

/** Whether the marketplace works at a place. Neighbouring points share one answer. */
export function useServiceArea(point: Point | null) {
  const lat = point && rounded(point.lat);
  const lng = point && rounded(point.lng);
  return useQuery({
    queryKey: serviceAreaKey(lat, lng),
    queryFn: () =>
      getAs(ServiceAreaResponseSchema, `/addresses/service-area${query({ lat, lng })}`),
    enabled: point !== null,
    staleTime: FRESH_MS.serviceArea,
  });
}

const rounded = (degrees: number) => Number(degrees.toFixed(4));

/** The addresses at a point of the map, the nearest first. */
export const useReverseGeocode = () =>
  useAction(async (point: Written<typeof ReverseGeocodeRequestSchema>) => {
    // Checked, but sent as it is: the server has its own defaults for missing fields.
    ReverseGeocodeRequestSchema.parse(point);
    const answer = await postAs(ReverseGeocodeResponseSchema, "/addresses/reverse-geocode", point, {
      timeoutMs: LONGEST_LOOKUP_MS,
    });
    return answer.suggestions;
  });
