import { useRoute } from "@react-navigation/native";
import type { AppParams } from "./params";

/** The parameters of a screen's route. The screen names the route to get their type. */
export function useParams<Name extends keyof AppParams>(_route: Name): AppParams[Name] {
  return useRoute().params as AppParams[Name];
}
