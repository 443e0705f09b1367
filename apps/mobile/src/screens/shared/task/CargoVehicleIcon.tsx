import type { CargoVehicleChoice } from "@quorvel/contract/vehicle";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { useTheme } from "#/ui/theme";

type Props = { vehicle: Pick<CargoVehicleChoice, "subcategoryId">; size?: number };

export function CargoVehicleIcon({ vehicle, size = 28 }: Props) {
  const { colors } = useTheme();
  return (
    <CategoryPin
      category="CARGO"
      subcategoryCode={vehicle.subcategoryId}
      variant="glyph"
      size={size}
      color={colors.brandPrimary}
    />
  );
}
