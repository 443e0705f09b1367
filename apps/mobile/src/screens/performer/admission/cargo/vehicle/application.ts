import type { CargoAdmission, PerformerDocumentItem } from "@quorvel/contract/performer-documents";
import {
  type CargoVehicleProfile,
  CargoVehicleProfileSchema,
  sameCargoVehicleProfile,
} from "@quorvel/contract/vehicle";
import { cargoDocumentGates, cargoVehicleFieldGates, type Gate } from "../gates";
import { type Name, type VehicleForm, vehicleRecord } from "./record";

/** The vehicle's record on the server; `data` is undefined until it is read. */
type Saved = {
  isError: boolean;
  data: { vehicle?: CargoVehicleProfile | null | undefined } | undefined;
};

type Input = {
  documents: readonly PerformerDocumentItem[];
  /** Undefined if the marketplace lists no such class of vehicle. */
  entry: CargoAdmission | undefined;
  subcategoryId: string;
  saved: Saved;
  form: VehicleForm;
  name: Name;
};

/** How an application stands: what it lacks, or what would be sent. */
export function readApplication(input: Input) {
  const { documents, entry, subcategoryId, saved, form, name } = input;
  const { status, requiredKinds = [] } = entry ?? {};
  const papers = cargoDocumentGates(documents, requiredKinds, subcategoryId);
  const { registration, hasDraft } = papers;
  const record = vehicleRecord(form, name, registration?.id);
  const { data: vehicle, error } = CargoVehicleProfileSchema.safeParse(record);

  const isLocked = status === "pending" && !hasDraft;
  const isReviewed =
    (status === "approved" || status === "expiring") &&
    !hasDraft &&
    sameCargoVehicleProfile(saved.data?.vehicle, vehicle);

  const isListed = requiredKinds.length > 0;
  const unread = isListed ? unreadVehicle(saved) : DOCUMENTS_UNREAD;
  const gates = (): Gate[] => {
    if (unread) return [{ message: unread }];
    if (isLocked) return [];
    return [...papers.gates, ...cargoVehicleFieldGates(error?.issues ?? [])];
  };
  return {
    registration,
    vehicle,
    gates: gates(),
    /** What has to be read before the application can be checked. */
    unread: unread && (isListed ? ("vehicle" as const) : ("documents" as const)),
    stage: isLocked ? ("locked" as const) : isReviewed ? ("reviewed" as const) : ("open" as const),
  };
}

const DOCUMENTS_UNREAD = "Документы ещё не загружены. Нажмите, чтобы обновить.";

function unreadVehicle({ isError, data }: Saved): string | undefined {
  if (data) return undefined;
  if (isError) return "Не удалось загрузить карточку машины. Нажмите, чтобы повторить.";
  return "Карточка ещё не загружена. Проверьте сеть и нажмите, чтобы повторить.";
}
