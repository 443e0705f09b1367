import type { CargoAdmission, PerformerDocumentItem } from "@quorvel/contract/performer-documents";
import type { CargoVehicleProfile } from "@quorvel/contract/vehicle";
import { expect, test } from "vitest";
import { readApplication } from "./application";
import { decimal, type VehicleForm, vehicleForm } from "./record";

const name = { firstName: "Игорь", lastName: "Петров" };
const registration: PerformerDocumentItem = {
  id: "0b0e2f30-0000-4000-8000-000000000001",
  kind: "vehicle_registration",
  subcategoryId: "CARGO_TRUCK",
  status: "approved",
  validUntil: null,
  vehiclePlate: "А123ВС69",
  submittedAt: "",
  reviewedAt: null,
  rejectionReasonCode: null,
  rejectionReasonText: null,
  daysUntilExpiry: null,
};
const vehicle: CargoVehicleProfile = {
  fullName: "Петров Игорь Андреевич",
  driverLicense: "6912345678",
  make: "КамАЗ",
  bodyType: "Фургон",
  lengthM: null,
  widthM: null,
  heightM: null,
  capacityTonnes: "5.5",
  volumeM3: "32",
  registrationDocumentId: registration.id,
  ownership: 1,
  contractNumber: null,
  contractDate: null,
  vatRate: "none",
};

const read = (
  status: CargoAdmission["status"],
  edits: Partial<VehicleForm> = {},
  paper: Partial<PerformerDocumentItem> = {},
) => {
  const entry: CargoAdmission = {
    subcategoryCode: "CARGO_TRUCK",
    subcategoryName: "",
    requiresIp: true,
    requiredKinds: ["vehicle_registration"],
    missingKinds: [],
    pendingKinds: [],
    ready: false,
    status,
  };
  return readApplication({
    documents: [{ ...registration, ...paper }],
    entry,
    subcategoryId: "CARGO_TRUCK",
    saved: { isError: false, data: { vehicle } },
    form: { ...vehicleForm(vehicle, name), ...edits },
    name,
  });
};

test("a reviewed vehicle is sent again only when something has changed", () => {
  expect(read("approved").stage).toBe("reviewed");
  expect(read("approved", { vatRate: null }).stage).toBe("reviewed");
  expect(read("approved", { make: "МАЗ" }).stage).toBe("open");
  expect(read("approved", {}, { status: "uploaded" }).stage).toBe("open");
  expect(read("suspended").stage).toBe("open");
});

test("an application under review waits, until there is a new paper for it", () => {
  expect(read("pending", { make: "" })).toMatchObject({ stage: "locked", gates: [] });
  expect(read("pending", { make: "" }, { status: "uploaded" })).toMatchObject({
    stage: "open",
    gates: [{ field: "make" }],
  });
});

test.each<[Partial<VehicleForm>, string[]]>([
  [{ capacityTonnes: decimal("1,5") }, []],
  [{ capacityTonnes: decimal("1,5,2") }, ["capacityTonnes"]],
  [{ lengthM: " " }, []],
  [
    { ownership: 3, contractNumber: " ", contractDate: "31.02.2026" },
    ["contractNumber", "contractDate"],
  ],
  // The contract's fields are hidden for an owned vehicle: nobody could correct them.
  [{ ownership: 1, contractNumber: " ", contractDate: "31.02" }, []],
])("%j lacks %j", (edits, fields) => {
  expect(read("suspended", edits).gates.map(({ field }) => field)).toEqual(fields);
});

test.each([
  ["Петров Игорь Андреевич", "Андреевич"],
  ["Игорь Петров Андреевич", "Андреевич"],
  ["Петров Игорь", ""],
  ["Сидоров Игорь Андреевич", ""],
])("the middle name of %s", (fullName, middleName) => {
  expect(vehicleForm({ ...vehicle, fullName }, name).middleName).toBe(middleName);
});
