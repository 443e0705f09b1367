import { type RouteProp, useRoute } from "@react-navigation/native";
import type { AppParams } from "./params";

/** The parameters of the route that a screen stands on; one screen may stand in several stacks. */
export function useParams<Name extends keyof AppParams>(): AppParams[Name] {
  return useRoute<RouteProp<AppParams, Name>>().params;
}
