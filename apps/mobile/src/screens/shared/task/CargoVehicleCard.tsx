import type { CargoVehicleChoice } from "@quorvel/contract/vehicle";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { CargoVehicleData } from "./CargoVehicleData";
import { CargoVehicleIcon } from "./CargoVehicleIcon";

type Props = { vehicle: CargoVehicleChoice; customer?: boolean };

/** The vehicle that the performer has chosen for the cargo. */
export const CargoVehicleCard = ({ vehicle, customer = false }: Props) => (
  <CardWithHeader
    title={customer ? "Машина перевозчика" : "Машина"}
    titleAccessory={<CargoVehicleIcon vehicle={vehicle} size={22} />}
  >
    <CargoVehicleData vehicle={vehicle} />
  </CardWithHeader>
);
