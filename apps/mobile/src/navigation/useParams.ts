import { useRoute } from "@react-navigation/native";
import type { AppParams } from "./params";

/**
 * The parameters of the route that a screen stands on. One screen may stand in several stacks, so
 * the screen names its route; the navigation library doesn't know which one it is.
 */
export function useParams<Name extends keyof AppParams>(_route: Name): AppParams[Name] {
  return useRoute().params as AppParams[Name];
}
