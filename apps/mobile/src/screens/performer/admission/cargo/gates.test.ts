import type { PerformerDocumentItem } from "@quorvel/contract/performer-documents";
import { expect, test } from "vitest";
import { cargoDocumentGates, cargoVehicleFieldGates } from "./gates";

const today = "2026-05-10";

const paper = (
  kind: PerformerDocumentItem["kind"],
  more: Partial<PerformerDocumentItem> = {},
): PerformerDocumentItem => ({
  id: kind,
  kind,
  subcategoryId: "CARGO_TRUCK",
  status: "approved",
  validUntil: null,
  vehiclePlate: kind === "driver_license" ? null : "А123ВС69",
  submittedAt: "",
  reviewedAt: null,
  rejectionReasonCode: null,
  rejectionReasonText: null,
  daysUntilExpiry: null,
  ...more,
});
const registration = paper("vehicle_registration");

const read = (required: PerformerDocumentItem["kind"], documents: PerformerDocumentItem[]) =>
  cargoDocumentGates(documents, [required], "CARGO_TRUCK", today).gates.map((gate) => gate.message);

test.each([
  ["B alone", ["B"], "Водительские права: нужна категория C."],
  ["C", ["C"], undefined],
])("a licence of %s for a truck", (_, licenseCategories, fault) => {
  const licence = paper("driver_license", { subcategoryId: "CARGO_KMU", licenseCategories });
  expect(read("driver_license", [licence, registration])).toEqual(fault ? [fault] : []);
  const van = cargoDocumentGates([licence, registration], ["driver_license"], "CARGO_GAZELLE");
  expect(van.gates.map(({ document }) => document)).toEqual(["vehicle_registration"]);
});

test.each<[string, Partial<PerformerDocumentItem>[], string | undefined]>([
  ["ends today", [{ validUntil: today }], undefined],
  [
    "ended yesterday",
    [{ validUntil: "2026-05-09" }],
    "срок действия истёк — загрузите действующий документ.",
  ],
  [
    "is of another vehicle",
    [{ vehiclePlate: "О777ОО69" }],
    "госномер не совпадает со СТС. Загрузите документ для этой машины.",
  ],
  ["was refused", [{ status: "rejected" }], "документ отклонён — загрузите исправленный."],
  ["was refused and replaced", [{ status: "uploaded" }, { status: "rejected" }], undefined],
  ["was only ever replaced", [{ status: "superseded" }], "загрузите документ."],
  ["is for another class", [{ subcategoryId: "CARGO_KMU" }], "загрузите документ."],
])("a policy that %s", (_, policies, fault) => {
  const documents = [registration, ...policies.map((more) => paper("osago", more))];
  expect(read("osago", documents)).toEqual(fault ? [`ОСАГО: ${fault}`] : []);
});

test("the vehicle's plate is asked for, whatever papers are required", () => {
  const unread = paper("vehicle_registration", { vehiclePlate: null });
  const plate = "СТС: укажите госномер машины.";
  expect(read("kmu_operator_cert", [unread])).toEqual(["Документ КМУ: загрузите документ.", plate]);
  expect(read("vehicle_registration", [])).toEqual(["СТС: загрузите документ."]);
});

test("each wrong field is reported once, and a missing registration only among the papers", () => {
  const issues = ["make", "registrationDocumentId", "make", "vatRate"].map((name) => ({
    path: [name],
  }));
  expect(cargoVehicleFieldGates(issues)).toEqual([
    { message: "Укажите марку машины.", field: "make" },
    { message: "Проверьте данные машины и перевозчика." },
  ]);
});
