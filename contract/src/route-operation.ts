import { z } from "zod";

/** What the carrier does at a route point; "both" unloads first and loads then. */
export const RoutePointOperationSchema = z.enum(["pickup", "dropoff", "both"]);
export type RoutePointOperation = z.infer<typeof RoutePointOperationSchema>;

export const isLoading = (operation: RoutePointOperation) => operation !== "dropoff";
export const isUnloading = (operation: RoutePointOperation) => operation !== "pickup";
