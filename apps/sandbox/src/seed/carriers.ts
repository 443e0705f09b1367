import { randomUUID } from "node:crypto";
import type {
  CargoSubcategory,
  CargoVehicleProfile,
  PerformerDocumentKind,
} from "@quorvel/contract";
import type { Carrier } from "../carriers/admission";
import type { CarrierDocument } from "../carriers/documents";

type Vehicle = Pick<
  CargoVehicleProfile,
  "make" | "bodyType" | "lengthM" | "widthM" | "heightM" | "capacityTonnes" | "volumeM3"
> & { plate: string };

const VEHICLES: [CargoSubcategory, Vehicle][] = [
  [
    "CARGO_GAZELLE",
    {
      make: "ГАЗель Next",
      bodyType: "Тент",
      plate: "А214КМ69",
      capacityTonnes: "1.5",
      volumeM3: "12",
    },
  ],
  [
    "CARGO_KMU",
    {
      make: "КамАЗ 65117",
      bodyType: "Борт с манипулятором",
      plate: "Н730ОР69",
      capacityTonnes: "10",
      volumeM3: "32",
    },
  ],
];

/** The picture of every document of the sample carriers. */
export const SAMPLE_PAPER = "performer-documents/sample.png";

/** A carrier who is admitted with a van and a crane truck, with valid documents. */
export function admittedCarrier(fullName: string, since: string): Carrier {
  const validUntil = `${new Date().getUTCFullYear() + 2}-05-31`;
  const document = (
    kind: PerformerDocumentKind,
    subcategoryId: CargoSubcategory,
    more: Partial<CarrierDocument> = {},
  ): CarrierDocument => ({
    id: randomUUID(),
    kind,
    subcategoryId,
    status: "approved",
    validUntil: null,
    vehiclePlate: null,
    submittedAt: since,
    reviewedAt: since,
    rejectionReasonCode: null,
    rejectionReasonText: null,
    files: [SAMPLE_PAPER, SAMPLE_PAPER, SAMPLE_PAPER],
    ...more,
  });
  const carrier: Carrier = {
    documents: [
      document("driver_license", "CARGO_GAZELLE", { validUntil, licenseCategories: ["B", "C"] }),
    ],
    applications: {},
  };
  for (const [subcategory, { plate: vehiclePlate, ...vehicle }] of VEHICLES) {
    const registration = document("vehicle_registration", subcategory, { vehiclePlate });
    carrier.documents.push(
      registration,
      document("vehicle_photo", subcategory, { vehiclePlate }),
      document("osago", subcategory, { vehiclePlate, validUntil }),
    );
    if (subcategory === "CARGO_KMU") {
      carrier.documents.push(document("kmu_operator_cert", subcategory, { validUntil }));
    }
    carrier.applications[subcategory] = {
      status: "approved",
      reason: null,
      vehicle: {
        ...vehicle,
        fullName,
        driverLicense: "6912345678",
        registrationDocumentId: registration.id,
        ownership: 1,
        contractNumber: null,
        contractDate: null,
        vatRate: "none",
      },
    };
  }
  return carrier;
}
