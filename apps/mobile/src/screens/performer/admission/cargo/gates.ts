import type { PerformerDocumentItem } from "@quorvel/contract/performer-documents";
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import type { CargoVehicleProfile } from "@quorvel/contract/vehicle";
import { serves } from "#/api/admission";
import { serverNow } from "#/base/serverClock";
import { documentPresentation } from "./papers";

/** One reason why a carrier can't apply yet, and the paper or the field that it is about. */
export type Gate = { message: string; document?: PerformerDocumentKind; field?: VehicleField };

export type VehicleField = Exclude<keyof CargoVehicleProfile, "registrationDocumentId" | "vatRate">;

export const isUsable = ({ status }: PerformerDocumentItem): boolean =>
  status === "uploaded" || status === "pending" || status === "approved";

const ofOneVehicle: readonly PerformerDocumentKind[] = [
  "vehicle_registration",
  "vehicle_photo",
  "osago",
];

/** The server's date, in UTC. */
export const today = (): string => serverNow().toISOString().slice(0, 10);

/** What is wrong with the papers of a class of vehicle. */
export function cargoDocumentGates(
  documents: readonly PerformerDocumentItem[],
  requiredKinds: readonly PerformerDocumentKind[],
  subcategoryId: string,
  day = today(),
) {
  const kept = documents.filter((document) => serves(document, subcategoryId));
  const registration = kept.find((each) => each.kind === "vehicle_registration" && isUsable(each));
  const licenceClass = subcategoryId === "CARGO_GAZELLE" ? "B" : "C";

  const isCurrent = ({ validUntil }: PerformerDocumentItem) =>
    validUntil === null || validUntil >= day;
  const matches = ({ kind, vehiclePlate, licenseCategories = [] }: PerformerDocumentItem) => {
    if (kind === "driver_license") {
      return licenseCategories.some((category) => category === licenceClass || category === "C");
    }
    return !ofOneVehicle.includes(kind) || vehiclePlate === registration?.vehiclePlate;
  };
  const findFault = (kind: PerformerDocumentKind): string | undefined => {
    const all = kept.filter((each) => each.kind === kind && each.status !== "superseded");
    const current = all.filter((each) => isUsable(each) && isCurrent(each));
    if (current.some(matches)) return undefined;
    if (current.length > 0) {
      return kind === "driver_license"
        ? `нужна категория ${licenceClass}.`
        : "госномер не совпадает со СТС. Загрузите документ для этой машины.";
    }
    if (all.some((each) => isUsable(each) || each.status === "expired")) {
      return "срок действия истёк — загрузите действующий документ.";
    }
    if (all.some(({ status }) => status === "rejected")) {
      return "документ отклонён — загрузите исправленный.";
    }
    return "загрузите документ.";
  };

  const gates = requiredKinds.flatMap((document): Gate[] => {
    const fault = findFault(document);
    return fault
      ? [{ message: `${documentPresentation[document].title}: ${fault}`, document }]
      : [];
  });
  const hasGate = gates.some(({ document }) => document === "vehicle_registration");
  if (!registration?.vehiclePlate && !hasGate) {
    gates.push({ message: "СТС: укажите госномер машины.", document: "vehicle_registration" });
  }
  const hasDraft = kept.some((each) => each.status === "uploaded" && matches(each));
  return { registration, gates, hasDraft };
}

const faults: Record<VehicleField, string> = {
  fullName: "Проверьте имя и фамилию в профиле.",
  driverLicense: "Укажите серию и номер прав — 10 цифр.",
  make: "Укажите марку машины.",
  bodyType: "Укажите тип кузова / КМУ.",
  capacityTonnes: "Грузоподъёмность: введите положительное число, до 3 знаков после запятой.",
  volumeM3: "Вместимость: введите положительное число, до 3 знаков после запятой.",
  lengthM: "Проверьте длину кузова",
  widthM: "Проверьте ширину кузова",
  heightM: "Проверьте высоту кузова",
  ownership: "Укажите основание владения машиной.",
  contractNumber: "Укажите номер договора-основания.",
  contractDate: "Укажите корректную дату договора-основания.",
};

const isField = (name: unknown): name is VehicleField =>
  typeof name === "string" && Object.hasOwn(faults, name);

/** What is wrong with the vehicle's record, from the issues that its schema found. */
export function cargoVehicleFieldGates(
  issues: readonly { path: readonly PropertyKey[] }[],
): Gate[] {
  // A missing registration is already reported among the papers.
  const names = new Set(issues.map(({ path: [name] }) => name));
  names.delete("registrationDocumentId");
  return [...names].map((field) =>
    isField(field)
      ? { message: faults[field], field }
      : { message: "Проверьте данные машины и перевозчика." },
  );
}
