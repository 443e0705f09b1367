/*
 * Tests the VAT split, the rules and comparison of vehicle profiles, and the matching of a cargo
 * to a vehicle. One valid profile is the base throughout, and each case spreads its own changes
 * over it, so a change to that base can shift several tests at once. The tables favour limits:
 * values exactly at a bound and one thousandth beyond it.
 */
import { describe, expect, it } from "vitest";
import type { CargoPointDetails } from "./cargo-point";
import {
  type CargoVehicleProfile,
  CargoVehicleProfileSchema,
  sameCargoVehicleProfile,
} from "./vehicle";
import { type CargoRequirements, cargoVehicleFits, rootCargoRequirements } from "./vehicle-fit";
import { cargoVatAmounts } from "./vehicle-vat";

// At 22% the price is 122 parts: 10000 × 22 / 122 is 1803.28, so the tax is 1803 and 8197 remains.
// "none" gives a null tax, but a zero price at a real rate gives "0". The last price is text
// because it exceeds what a JavaScript number holds exactly.
it.each([
  [10000, "none", null, "10000"],
  [10000, "5", "476", "9524"],
  [10000, "7", "654", "9346"],
  ["10000", "22", "1803", "8197"],
  [12200, "22", "2200", "10000"],
  [0, "22", "0", "0"],
  ["900719925474099300", "5", "42891425022576157", "857828500451523143"],
] as const)("finds the VAT within %s kopecks at %s", (price, rate, taxKop, netKop) => {
  expect(cargoVatAmounts(price, rate)).toEqual({ rate, taxKop, netKop });
});

// The pattern for text lets a minus sign through, so "-1" gets the same message as the number -1.
it.each([
  [-1, "Negative cargo price"],
  ["-1", "Negative cargo price"],
  ["", "whole number"],
  ["12.5", "whole number"],
])("refuses a price of %j", (price, message) => {
  expect(() => cargoVatAmounts(price, "5")).toThrow(message);
});

/**
 * Owned, so both contract fields may be null. The three sides are absent, which the comparison and
 * the fit tests below rely on.
 */
const profile: CargoVehicleProfile = {
  fullName: "Иван Петров",
  driverLicense: "9900123456",
  make: "ГАЗ Next",
  bodyType: "Фургон",
  capacityTonnes: "1.5",
  volumeM3: "12",
  registrationDocumentId: "11111111-1111-1111-1111-111111111111",
  ownership: 1,
  contractNumber: null,
  contractDate: null,
  vatRate: "none",
};

it("asks for the contract behind a vehicle that isn't the carrier's own", () => {
  // Lists the first path element of each issue; a valid profile has no `error` and gives an empty
  // list.
  const paths = (changes: Partial<CargoVehicleProfile>) =>
    CargoVehicleProfileSchema.safeParse({ ...profile, ...changes }).error?.issues.map(
      ({ path }) => path[0],
    ) ?? [];
  expect(paths({ ownership: 2 })).toEqual([]);
  expect(paths({ ownership: 3 })).toEqual(["contractNumber", "contractDate"]);
  // The number is present and the date isn't null, but February has no 30th, so one issue remains.
  expect(paths({ ownership: 5, contractNumber: "7", contractDate: "2026-02-30" })).toEqual([
    "contractDate",
  ]);
});

it.each<[Partial<CargoVehicleProfile>, boolean]>([
  [{ vatRate: "22" }, true],
  [{ make: " ГАЗ   Next " }, true],
  [{ lengthM: null }, true],
  [{ lengthM: "3" }, false],
  [{ ownership: 2 }, false],
])("compares a profile changed by %j", (changes, same) => {
  expect(sameCargoVehicleProfile(profile, { ...profile, ...changes })).toBe(same);
  // Compared in both directions, since a field such as `lengthM` may exist in only one of the two.
  expect(sameCargoVehicleProfile({ ...profile, ...changes }, profile)).toBe(same);
});

describe("what a cargo needs of a vehicle", () => {
  const batch = (cargo: Partial<CargoPointDetails>) =>
    ({ operation: "pickup", title: "Песок", cargo }) as const;

  it("adds weights and volumes exactly and takes the greatest sides", () => {
    // The weights make 1200.5 + 800 + 0.001 = 2000.501, without the unloading point's 9999. The
    // third batch has no volume but all three sides, so it is accepted and adds nothing to 3.300.
    expect(
      rootCargoRequirements([
        batch({ estimatedWeightKg: "1200.5", volumeM3: "1.1", lengthM: "2", widthM: "0.005" }),
        batch({ estimatedWeightKg: " 800 ", volumeM3: "2.2", lengthM: "10" }),
        batch({ estimatedWeightKg: "0.001", lengthM: "3", widthM: "1", heightM: "1.25" }),
        { operation: "dropoff", cargo: { estimatedWeightKg: "9999" } },
      ]),
    ).toEqual({
      weightKg: "2000.501",
      volumeM3: "3.300",
      lengthM: "10.000",
      widthM: "1.000",
      heightM: "1.250",
    });
  });

  const NO_WEIGHT = "Укажите наименование и общий вес каждой партии груза";
  const NO_SIZE = "Укажите объём или длину, ширину и высоту самого крупного места";
  // Unreadable text counts as absent: "1 200" with its inner space and "1.2345" with four decimals
  // are missing weights, and "много" is a missing volume.
  it.each([
    [[], "Добавьте груз для перевозки"],
    [[{ operation: "pickup", title: "Песок" }], NO_WEIGHT],
    [[{ ...batch({ estimatedWeightKg: "5", volumeM3: "1" }), title: " " }], NO_WEIGHT],
    [[batch({ estimatedWeightKg: "1 200", volumeM3: "1" })], NO_WEIGHT],
    [[batch({ estimatedWeightKg: "1.2.3", volumeM3: "1" })], NO_WEIGHT],
    [[batch({ estimatedWeightKg: "1.2345", volumeM3: "1" })], NO_WEIGHT],
    [[batch({ estimatedWeightKg: "5", volumeM3: "много" })], NO_SIZE],
    [[batch({ estimatedWeightKg: "5", lengthM: "1", widthM: "1" })], NO_SIZE],
  ] as const)("%j is told what is missing", (points, message) => {
    // An `Error` object makes `toThrow` compare the whole message; a string would match a part of
    // it.
    expect(() => rootCargoRequirements(points)).toThrow(new Error(message));
  });

  // The vehicle carries 1.5 t, 12 m³ and is 2 m wide. Its length is unknown, so even 99 m fits.
  it.each<[Partial<CargoRequirements>, string, boolean, boolean]>([
    [{ weightKg: "1500.000" }, "CARGO_GAZELLE", false, true],
    [{ weightKg: "1500.001" }, "CARGO_GAZELLE", false, false],
    [{ volumeM3: "12.000" }, "CARGO_GAZELLE", false, true],
    [{ volumeM3: "12.001" }, "CARGO_GAZELLE", false, false],
    [{ widthM: "2.100" }, "CARGO_GAZELLE", false, false],
    [{ lengthM: "99.000" }, "CARGO_GAZELLE", false, true],
    [{}, "CARGO_GAZELLE", true, false],
    [{}, "CARGO_KMU", true, true],
  ])("%j in a %s (crane: %s) fits: %s", (needs, subcategory, crane, fits) => {
    const requirements = {
      weightKg: "1.000",
      volumeM3: null,
      lengthM: null,
      widthM: null,
      heightM: null,
      ...needs,
    };
    const vehicle = { ...profile, widthM: "2" };
    expect(cargoVehicleFits(requirements, vehicle, subcategory, crane)).toBe(fits);
  });
});
