import { fill } from "./fill";
import { accepted } from "./ru/mode/performer/accepted";

/** "740 м", "1.5 км" */
export const formatDistance = (metres: number): string =>
  metres < 1000
    ? fill(accepted.eta_distance_m, { m: Math.round(metres / 10) * 10 })
    : fill(accepted.eta_distance_km, { km: (metres / 1000).toFixed(1) });
