import {
  MyLocationRequestSchema,
  PERFORMER_LOCATION_MAX_AGE_MS,
  PerformerLocationResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { now } from "../people/person";
import { taskOf } from "../tasks/rules";
import type { World } from "../world";

export const locationRoutes = (world: World) => [
  endpoint({
    method: "POST",
    path: "/users/me/location",
    body: MyLocationRequestSchema,
  }).handle(({ person, body }) => {
    person.position = { ...body, recordedAt: now() };
    return {};
  }),
  endpoint({
    method: "GET",
    path: "/tasks/:id/performer-location",
    answer: PerformerLocationResponseSchema,
  }).handle(({ params, person }) => {
    const { performer } = taskOf(world, params.id, person);
    if (!performer) return { available: false, reason: "not_accepted" };
    if (!performer.me.locationSharingConsent) return { available: false, reason: "consent_denied" };
    const { position } = performer;
    if (!position) return { available: false, reason: "never_shared" };
    const ageMs = Date.now() - Date.parse(position.recordedAt);
    if (ageMs > PERFORMER_LOCATION_MAX_AGE_MS) return { available: false, reason: "stale" };
    return {
      available: true,
      lat: position.lat,
      lng: position.lng,
      accuracyM: position.accuracyM ?? null,
      ageSeconds: Math.max(0, Math.floor(ageMs / 1000)),
      updatedAt: new Date(position.recordedAt).toISOString(),
    };
  }),
];
