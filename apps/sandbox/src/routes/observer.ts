import {
  ObserverFeedQuerySchema,
  ObserverFeedResponseSchema,
  ObserverZoneStatsQuerySchema,
  ObserverZoneStatsResponseSchema,
  ObserverZonesResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { observerFeed, zoneStats, zones } from "../tasks/observer";
import type { World } from "../world";

export const observerRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/observer/zones",
    answer: ObserverZonesResponseSchema,
  }).handle(() => ({ zones })),
  endpoint({
    method: "GET",
    path: "/observer/feed",
    query: ObserverFeedQuerySchema,
    answer: ObserverFeedResponseSchema,
  }).handle(({ query }) => observerFeed(world, query)),
  endpoint({
    method: "GET",
    path: "/observer/zone-stats",
    query: ObserverZoneStatsQuerySchema,
    answer: ObserverZoneStatsResponseSchema,
  }).handle(({ query }) => zoneStats(world, query.zoneCode)),
];
