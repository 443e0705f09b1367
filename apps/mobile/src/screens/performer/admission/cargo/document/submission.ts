import {
  type PerformerDocumentItem,
  type PerformerDocumentSubmitRequest,
  VehiclePlateSchema,
} from "@quorvel/contract/performer-documents";
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { dmyToYmd, ymdToDmy } from "#/ui/form/typed";
import { isUsable, today } from "../gates";
import { maskVehiclePlate, unmaskVehiclePlate } from "./plate";
import { type Side, sidesOf } from "./sides";
import type { Uploads } from "./useUploads";

/* What is typed about a document, and what is sent. */

export const NEEDS_PLATE: ReadonlySet<PerformerDocumentKind> = new Set(["vehicle_registration"]);
export const NEEDS_VALID_UNTIL: ReadonlySet<PerformerDocumentKind> = new Set([
  "driver_license",
  "osago",
  "kmu_operator_cert",
]);

/** Papers that belong to one vehicle, and take its plate from its registration. */
export const restsOnRegistration = (kind: PerformerDocumentKind): boolean =>
  kind === "vehicle_photo" || kind === "osago";

export type LicenceClass = "B" | "C";

export type DocumentFields = {
  /** "31.12.2027" */
  validUntil: string;
  plate: string;
  /** In the order in which they were chosen. */
  categories: LicenceClass[];
};

const isLicenceClass = (text: string): text is LicenceClass => text === "B" || text === "C";

export const fieldsOf = (document: PerformerDocumentItem | undefined): DocumentFields => ({
  validUntil: ymdToDmy(document?.validUntil),
  plate: maskVehiclePlate(document?.vehiclePlate ?? ""),
  categories: (document?.licenseCategories ?? []).filter(isLicenceClass),
});

export const plateOf = (text: string): string | undefined =>
  VehiclePlateSchema.safeParse(unmaskVehiclePlate(maskVehiclePlate(text))).data;

/** "2027-12-31"; undefined for a day that doesn't exist or is over. */
export function lastDayOf(text: string): string | undefined {
  const day = dmyToYmd(text);
  return day !== null && day >= today() ? day : undefined;
}

/** The registration that gives its plate to this vehicle's photos and policy. */
export const findRegistration = (
  documents: readonly PerformerDocumentItem[],
  subcategoryId: CargoSubcategory,
) =>
  documents.find(
    (each) =>
      each.kind === "vehicle_registration" &&
      each.subcategoryId === subcategoryId &&
      isUsable(each),
  );

type Input = {
  kind: PerformerDocumentKind;
  subcategoryId: CargoSubcategory;
  /** The saved document that the new one replaces. */
  source: PerformerDocumentItem | undefined;
  savedSides: readonly Side[];
  uploads: Uploads;
  fields: DocumentFields;
  registration: PerformerDocumentItem | undefined;
};

/** What is sent to the server; undefined while something is missing. */
export function submissionOf(input: Input): PerformerDocumentSubmitRequest | undefined {
  const { kind, subcategoryId, source, savedSides, uploads, fields, registration } = input;
  if (!sidesOf(kind).every((side) => uploads[side] || savedSides.includes(side))) return undefined;
  const validUntil = lastDayOf(fields.validUntil);
  if (NEEDS_VALID_UNTIL.has(kind) && !validUntil) return undefined;
  const vehiclePlate = plateOf(fields.plate);
  if (NEEDS_PLATE.has(kind) && !vehiclePlate) return undefined;
  if (restsOnRegistration(kind) && !registration?.vehiclePlate) return undefined;
  const isLicence = kind === "driver_license";
  if (isLicence && fields.categories.length === 0) return undefined;

  const { front, back, third } = uploads;
  return {
    kind,
    subcategoryId,
    // The server copies the sides that weren't photographed again from this document.
    ...(source && { sourceDocumentId: source.id }),
    ...(front && { s3Key: front.s3Key }),
    ...(back && { s3KeySecond: back.s3Key }),
    ...(third && { s3KeyThird: third.s3Key }),
    ...(isLicence && { licenseCategories: fields.categories }),
    ...(validUntil && { validUntil }),
    ...(NEEDS_PLATE.has(kind) && { vehiclePlate }),
    ...(restsOnRegistration(kind) && { registrationDocumentId: registration?.id }),
  };
}
