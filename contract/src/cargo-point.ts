import { z } from "zod";
import { positiveDecimal, text } from "./common";

/** A number of packages: of a batch, or as counted at a point. */
export const cargoPlaces = () => z.number().int().positive().max(1_000_000);

/** The cargo at one route point: what is loaded here and which batches are unloaded. */
export const CargoPointDetailsSchema = z.object({
  places: cargoPlaces().nullable(),
  estimatedWeightKg: positiveDecimal().nullable(),
  packaging: text({ trim: true, max: 200 }).nullable(),
  dimensions: text({ trim: true, max: 200 }).nullable(),
  loader: z.enum(["carrier", "shipper", "third_party"]).nullable(),
  loaderName: text({ trim: true, max: 160 }).nullable(),
  unloader: z.enum(["carrier", "recipient", "third_party"]).nullish(),
  unloaderName: text({ trim: true, max: 160 }).nullish(),
  /** Size of the largest package, in metres. */
  lengthM: positiveDecimal().nullish(),
  heightM: positiveDecimal().nullish(),
  widthM: positiveDecimal().nullish(),
  volumeM3: positiveDecimal().nullish(),
  /** Batches unloaded here, each named by the position (from 1) of its loading point. */
  pickupSeqs: z.array(z.number().int().min(1).max(10)).max(9),
});
export type CargoPointDetails = z.infer<typeof CargoPointDetailsSchema>;
