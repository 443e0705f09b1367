/*
 * Works out what a cargo route demands of a vehicle and tests a vehicle against it. Typed texts
 * pass through `figure`, are added or compared as whole thousandths in `bigint`, and return to
 * text through `decimal`; the fit check then reads such texts with `milli`. Nothing goes through
 * floating point, so sums and limits are exact.
 */
import { z } from "zod";
import type { CargoRoutePoint } from "./cargo-route";
import { positiveDecimal } from "./common";
import { isLoading } from "./route-operation";

/** What a cargo without a subcategory needs from a vehicle. Numbers are text with 3 decimals. */
export const CargoRequirementsSchema = z.object({
  weightKg: z.string(),
  volumeM3: z.string().nullable(),
  lengthM: z.string().nullable(),
  widthM: z.string().nullable(),
  heightM: z.string().nullable(),
});
export type CargoRequirements = z.infer<typeof CargoRequirementsSchema>;

/** A decimal text in whole thousandths, to calculate exactly. The text must have been checked. */
function milli(decimalText: string): bigint {
  const [whole = "", fraction = ""] = decimalText.split(".");
  // `padEnd` only lengthens: "1.5" gives 1000 + 500, but "1.2345" would give 1000 + 2345. Hence at
  // most three decimals may arrive here.
  return BigInt(whole || "0") * 1000n + BigInt(fraction.padEnd(3, "0"));
}

/**
 * Restores the leading zeros of the fraction: 5n becomes "0.005". Expects no negative value.
 */
const decimal = (thousandths: bigint) =>
  `${thousandths / 1000n}.${(thousandths % 1000n).toString().padStart(3, "0")}`;

const FigureSchema = positiveDecimal();

/** A typed number in thousandths; null for text that isn't a positive decimal. */
function figure(typed: string | null | undefined): bigint | null {
  const read = FigureSchema.safeParse(typed);
  return read.success ? milli(read.data) : null;
}

function total(figures: (bigint | null)[]): string | null {
  // Null only if no batch states a figure; otherwise an unknown one adds 0.
  if (figures.every((value) => value === null)) return null;
  return decimal(figures.reduce<bigint>((sum, value) => sum + (value ?? 0n), 0n));
}

/**
 * Each side is taken by itself, so the result may combine sides of different batches.
 */
function greatest(figures: (bigint | null)[]): string | null {
  let top: bigint | null = null;
  for (const value of figures) {
    if (value !== null && (top === null || value > top)) top = value;
  }
  return top === null ? null : decimal(top);
}

/** Adds up the batches of a route. Errors tell the customer what is missing. */
export function rootCargoRequirements(points: readonly CargoRoutePoint[]): CargoRequirements {
  // Other stops are left out, or a batch would count again where it is unloaded.
  const loading = points.filter(({ operation }) => isLoading(operation));
  if (loading.length === 0) throw new Error("Добавьте груз для перевозки");

  const batches = loading.map(({ title, cargo }) => {
    const weight = figure(cargo?.estimatedWeightKg);
    if (!title?.trim() || weight === null) {
      throw new Error("Укажите наименование и общий вес каждой партии груза");
    }
    const batch = {
      weight,
      volume: figure(cargo?.volumeM3),
      length: figure(cargo?.lengthM),
      width: figure(cargo?.widthM),
      height: figure(cargo?.heightM),
    };
    // The sides can stand in for a volume, but no volume is calculated from them.
    const sized = batch.length !== null && batch.width !== null && batch.height !== null;
    if (batch.volume === null && !sized) {
      throw new Error("Укажите объём или длину, ширину и высоту самого крупного места");
    }
    return batch;
  });

  return {
    weightKg: decimal(batches.reduce((sum, { weight }) => sum + weight, 0n)),
    volumeM3: total(batches.map(({ volume }) => volume)),
    lengthM: greatest(batches.map(({ length }) => length)),
    widthM: greatest(batches.map(({ width }) => width)),
    heightM: greatest(batches.map(({ height }) => height)),
  };
}

type VehicleSize = { capacityTonnes: string; volumeM3: string } & {
  [Side in "lengthM" | "widthM" | "heightM"]?: string | null;
};

/** A vehicle's unknown sizes count as large enough. */
export function cargoVehicleFits(
  requirements: CargoRequirements,
  vehicle: VehicleSize,
  subcategory: string,
  craneRequired: boolean | undefined,
): boolean {
  if (craneRequired && subcategory !== "CARGO_KMU") return false;
  // Tonnes in thousandths are kilograms, so another 1000 gives thousandths of a kilogram: "1.5"
  // becomes 1500000n, equal to "1500.000" kg, which still fits.
  if (milli(vehicle.capacityTonnes) * 1000n < milli(requirements.weightKg)) return false;
  return (["volumeM3", "lengthM", "widthM", "heightM"] as const).every((side) => {
    const needed = requirements[side];
    const offered = vehicle[side];
    return !needed || !offered || milli(offered) >= milli(needed);
  });
}
