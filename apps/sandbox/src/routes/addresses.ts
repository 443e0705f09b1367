import {
  ReverseGeocodeRequestSchema,
  ReverseGeocodeResponseSchema,
  ServiceAreaQuerySchema,
  ServiceAreaResponseSchema,
  SuggestRequestSchema,
  SuggestResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { addressesNear, inServiceArea, suggestAddresses } from "../places/addresses";

export const addressRoutes = () => [
  endpoint({
    method: "GET",
    path: "/addresses/suggest",
    query: SuggestRequestSchema,
    answer: SuggestResponseSchema,
  }).handle(({ query: { q, count } }) => ({ suggestions: suggestAddresses(q, count) })),
  endpoint({
    method: "POST",
    path: "/addresses/reverse-geocode",
    body: ReverseGeocodeRequestSchema,
    answer: ReverseGeocodeResponseSchema,
  }).handle(({ body }) => ({ suggestions: addressesNear(body, body) })),
  endpoint({
    method: "GET",
    path: "/addresses/service-area",
    query: ServiceAreaQuerySchema,
    answer: ServiceAreaResponseSchema,
  }).handle(({ query }) => ({ inServiceArea: inServiceArea(query) })),
];
