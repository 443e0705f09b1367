import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import type { ColorTokens } from "../theme";

export function routeOperationColor(operation: RoutePointOperation, colors: ColorTokens): string {
  switch (operation) {
    case "pickup":
      return colors.brandPrimary;
    case "dropoff":
      return colors.info;
    case "both":
      return colors.warning;
  }
}
