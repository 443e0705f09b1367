/*
 * Picks the drawing that belongs to a category or its subcategory and draws it in the given size
 * and colour. The choice is left to byCategory, and a general shape stands in when that finds
 * nothing. Each icon is imported from its own module, so the whole icon set needn't be loaded for
 * these few.
 */
import type { LucideIcon } from "lucide-react-native";
import BroomIcon from "lucide-react-native/icons/broom";
import DrillIcon from "lucide-react-native/icons/drill";
import ForkliftIcon from "lucide-react-native/icons/forklift";
import GraduationCapIcon from "lucide-react-native/icons/graduation-cap";
import HammerIcon from "lucide-react-native/icons/hammer";
import HandTruckIcon from "lucide-react-native/icons/hand-truck";
import PackageIcon from "lucide-react-native/icons/package";
import PartyPopperIcon from "lucide-react-native/icons/party-popper";
import ShapesIcon from "lucide-react-native/icons/shapes";
import ShovelIcon from "lucide-react-native/icons/shovel";
import TruckIcon from "lucide-react-native/icons/truck";
import VanIcon from "lucide-react-native/icons/van";
import WrenchIcon from "lucide-react-native/icons/wrench";
import type { ComponentType } from "react";
import { byCategory } from "./categoryStyle";

/**
 * One table serves both the category and the subcategory code in the lookup. It holds components,
 * not finished elements, so that size and colour can be given when drawing.
 */
const icons: Record<string, LucideIcon> = {
  LOAD: HandTruckIcon,
  COURIER: PackageIcon,
  CLEAN: BroomIcon,
  REPAIR: WrenchIcon,
  REPAIR_BASIC: HammerIcon,
  REPAIR_PRO: DrillIcon,
  EVENT: PartyPopperIcon,
  TUTOR: GraduationCapIcon,
  LABOR: ShovelIcon,
  CARGO: TruckIcon,
  CARGO_GAZELLE: VanIcon,
  CARGO_TRUCK: TruckIcon,
  CARGO_KMU: ForkliftIcon,
};

type DrawingProps = { size: number; color: string };
type Props = DrawingProps & { category: string | null; subcategoryCode?: string | null };

export function CategoryIcon({ category, subcategoryCode, size, color }: Props) {
  // The capital letter matters: JSX takes a lower-case name for a built-in element, not for a
  // variable that holds a component.
  const Drawing: ComponentType<DrawingProps> =
    byCategory(icons, category, subcategoryCode) ?? ShapesIcon;
  return <Drawing size={size} color={color} />;
}
