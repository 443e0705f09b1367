import type { MeResponse } from "@quorvel/contract/me";
import type { CargoVehicleProfile } from "@quorvel/contract/vehicle";
import { dmyToYmd, ymdToDmy } from "#/ui/form/typed";

/* The vehicle's record as it is typed, and as it is sent. */

export type Ownership = CargoVehicleProfile["ownership"];

const texts = [
  "driverLicense",
  "make",
  "bodyType",
  "capacityTonnes",
  "volumeM3",
  "lengthM",
  "widthM",
  "heightM",
  "contractNumber",
] as const;

export type TextField = (typeof texts)[number];

export type VehicleForm = Record<TextField, string> & {
  middleName: string;
  /** "31.12.2027" */
  contractDate: string;
  ownership: Ownership;
  vatRate: CargoVehicleProfile["vatRate"];
};

export type Name = Pick<MeResponse, "firstName" | "lastName">;

const joined = (...names: string[]) =>
  names
    .map((name) => name.trim())
    .filter(Boolean)
    .join(" ");

/** The middle name at the end of a full name, whichever of the other two names comes first. */
function middleNameOf(fullName: string, { firstName, lastName }: Name): string {
  const starts = [joined(lastName, firstName), joined(firstName, lastName)];
  const start = starts.find((each) => fullName.startsWith(`${each} `));
  return start === undefined ? "" : fullName.slice(start.length + 1);
}

/** A saved record as the form shows it; an empty form without one. */
export function vehicleForm(
  saved: CargoVehicleProfile | null | undefined,
  name: Name,
): VehicleForm {
  const typed = Object.fromEntries(texts.map((field) => [field, saved?.[field] ?? ""]));
  return {
    ...(typed as Record<TextField, string>),
    middleName: middleNameOf(saved?.fullName ?? "", name),
    contractDate: ymdToDmy(saved?.contractDate),
    ownership: saved?.ownership ?? 1,
    vatRate: saved?.vatRate ?? null,
  };
}

/** Russians type a decimal comma, and the server expects a point. */
export const decimal = (text: string): string => text.replace(",", ".");

/** What is sent once the schema finds nothing wrong with it. */
export function vehicleRecord(
  { middleName, ...form }: VehicleForm,
  { firstName, lastName }: Name,
  registrationDocumentId = "",
) {
  const orNone = (text: string) => (text.trim() === "" ? null : text);
  return {
    ...form,
    lengthM: orNone(form.lengthM),
    widthM: orNone(form.widthM),
    heightM: orNone(form.heightM),
    contractNumber: orNone(form.contractNumber),
    contractDate: dmyToYmd(form.contractDate),
    fullName: joined(lastName, firstName, middleName),
    registrationDocumentId,
  };
}

const FIRST_WITH_CONTRACT = 3;

/** A lease and the like: a driver who doesn't own the vehicle has a contract for it. */
export const hasContract = (ownership: Ownership): boolean => ownership >= FIRST_WITH_CONTRACT;
