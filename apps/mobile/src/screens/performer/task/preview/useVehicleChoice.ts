import type { AcceptTaskRequest } from "@quorvel/contract/task-progress";
import type { CargoVehicleChoice } from "@quorvel/contract/vehicle";
import { useState } from "react";
import { useTaskRoute } from "#/api/route";

/** What the acceptance of a cargo task tells about the vehicle. */
type VehicleFields = Pick<
  AcceptTaskRequest,
  "cargoSubcategoryId" | "cargoRegistrationDocumentId" | "cargoFitConfirmed"
>;

/**
 * The vehicle for a task that leaves it to the performer. The performer confirms one exact record:
 * when the server changes anything in it, it has to be confirmed again.
 */
export function useVehicleChoice(taskId: string, enabled: boolean) {
  const route = useTaskRoute(taskId, { enabled });
  const [selectedId, setSelectedId] = useState<string>();
  const [confirmed, setConfirmed] = useState<string>();

  const vehicles = route.data?.eligibleVehicles ?? [];
  const selected = vehicles.find((vehicle) => vehicle.registrationDocumentId === selectedId);
  const record = selected && JSON.stringify(selected);
  const isConfirmed = record !== undefined && record === confirmed;
  const hasNone = route.isSuccess && vehicles.length === 0;
  /** Absent until a vehicle is chosen and confirmed. */
  const fields = selected && isConfirmed ? fieldsOf(selected) : undefined;
  return {
    route,
    vehicles,
    hasNone,
    selected,
    isConfirmed,
    select: (vehicle: CargoVehicleChoice) => {
      setSelectedId(vehicle.registrationDocumentId);
      setConfirmed(undefined);
    },
    toggleConfirmed: () => setConfirmed(isConfirmed ? undefined : record),
    fields,
    /** Why the task can't be taken yet. */
    missing: fields ? undefined : hasNone ? noneFits : notChosen,
  };
}

const noneFits = "Чтобы взять этот груз, нужна одобренная машина, которая для него подходит.";
const notChosen = "Выберите машину и подтвердите, что она подходит.";

const fieldsOf = (vehicle: CargoVehicleChoice): VehicleFields => ({
  cargoSubcategoryId: vehicle.subcategoryId,
  cargoRegistrationDocumentId: vehicle.registrationDocumentId,
  cargoFitConfirmed: true,
});
