/*
 * Maps icon names to drawings and renders one of them in the theme's colours. The map's keys are
 * the single source for the name type, the list of names and the lookup, so a new icon needs an
 * import and an entry here and nothing else in this module. At render, the name picks the drawing
 * and also decides whether the shape is filled, while the colour comes from the caller or else
 * from the theme.
 */
import type { LucideIcon } from "lucide-react-native";
import AlertTriangleIcon from "lucide-react-native/icons/alert-triangle";
import ArrowRightIcon from "lucide-react-native/icons/arrow-right";
import ArrowUpIcon from "lucide-react-native/icons/arrow-up";
import BanknoteIcon from "lucide-react-native/icons/banknote";
import BellIcon from "lucide-react-native/icons/bell";
import BoxIcon from "lucide-react-native/icons/box";
import BriefcaseBusinessIcon from "lucide-react-native/icons/briefcase-business";
import Building2Icon from "lucide-react-native/icons/building-2";
import CalendarIcon from "lucide-react-native/icons/calendar";
import CalendarCheckIcon from "lucide-react-native/icons/calendar-check";
import CameraIcon from "lucide-react-native/icons/camera";
import ChartColumnIncreasingIcon from "lucide-react-native/icons/chart-column-increasing";
import CheckIcon from "lucide-react-native/icons/check";
import CheckCheckIcon from "lucide-react-native/icons/check-check";
import CheckCircleIcon from "lucide-react-native/icons/check-circle";
import ChevronLeftIcon from "lucide-react-native/icons/chevron-left";
import ChevronRightIcon from "lucide-react-native/icons/chevron-right";
import ClipboardListIcon from "lucide-react-native/icons/clipboard-list";
import ClockIcon from "lucide-react-native/icons/clock";
import ContainerIcon from "lucide-react-native/icons/container";
import CopyIcon from "lucide-react-native/icons/copy";
import CreditCardIcon from "lucide-react-native/icons/credit-card";
import EyeIcon from "lucide-react-native/icons/eye";
import FileTextIcon from "lucide-react-native/icons/file-text";
import FlagIcon from "lucide-react-native/icons/flag";
import FlameIcon from "lucide-react-native/icons/flame";
import GiftIcon from "lucide-react-native/icons/gift";
import GlobeIcon from "lucide-react-native/icons/globe";
import HelpCircleIcon from "lucide-react-native/icons/help-circle";
import HouseIcon from "lucide-react-native/icons/house";
import IdCardIcon from "lucide-react-native/icons/id-card";
import ImageIcon from "lucide-react-native/icons/image";
import InfoIcon from "lucide-react-native/icons/info";
import LandmarkIcon from "lucide-react-native/icons/landmark";
import LifeBuoyIcon from "lucide-react-native/icons/life-buoy";
import LockIcon from "lucide-react-native/icons/lock";
import LogOutIcon from "lucide-react-native/icons/log-out";
import MapPinIcon from "lucide-react-native/icons/map-pin";
import MaximizeIcon from "lucide-react-native/icons/maximize";
import MessageCircleIcon from "lucide-react-native/icons/message-circle";
import MicIcon from "lucide-react-native/icons/mic";
import MinusIcon from "lucide-react-native/icons/minus";
import MoonIcon from "lucide-react-native/icons/moon";
import PaperclipIcon from "lucide-react-native/icons/paperclip";
import PauseIcon from "lucide-react-native/icons/pause";
import PhoneIcon from "lucide-react-native/icons/phone";
import PlayIcon from "lucide-react-native/icons/play";
import PlusIcon from "lucide-react-native/icons/plus";
import QrCodeIcon from "lucide-react-native/icons/qr-code";
import RadarIcon from "lucide-react-native/icons/radar";
import ReceiptTextIcon from "lucide-react-native/icons/receipt-text";
import RefreshCwIcon from "lucide-react-native/icons/refresh-cw";
import RouteIcon from "lucide-react-native/icons/route";
import ScaleIcon from "lucide-react-native/icons/scale";
import ScanFaceIcon from "lucide-react-native/icons/scan-face";
import ScrollTextIcon from "lucide-react-native/icons/scroll-text";
import SettingsIcon from "lucide-react-native/icons/settings";
import Share2Icon from "lucide-react-native/icons/share-2";
import ShieldAlertIcon from "lucide-react-native/icons/shield-alert";
import ShieldCheckIcon from "lucide-react-native/icons/shield-check";
import SmartphoneIcon from "lucide-react-native/icons/smartphone";
import SmileIcon from "lucide-react-native/icons/smile";
import SparklesIcon from "lucide-react-native/icons/sparkles";
import StarIcon from "lucide-react-native/icons/star";
import TagIcon from "lucide-react-native/icons/tag";
import TargetIcon from "lucide-react-native/icons/target";
import Trash2Icon from "lucide-react-native/icons/trash-2";
import UnlinkIcon from "lucide-react-native/icons/unlink";
import UserIcon from "lucide-react-native/icons/user";
import UsersIcon from "lucide-react-native/icons/users";
import WalletIcon from "lucide-react-native/icons/wallet";
import WrenchIcon from "lucide-react-native/icons/wrench";
import XIcon from "lucide-react-native/icons/x";
import type { ComponentType } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { size as sizes } from "../metrics";
import { useTheme } from "../theme";

// Each icon is imported by its own path: the package's index would add all icons to the bundle.
const icons = {
  "alert-triangle": AlertTriangleIcon,
  "arrow-right": ArrowRightIcon,
  "arrow-up": ArrowUpIcon,
  bell: BellIcon,
  box: BoxIcon,
  calendar: CalendarIcon,
  "calendar-check": CalendarCheckIcon,
  camera: CameraIcon,
  "chart-column-increasing": ChartColumnIncreasingIcon,
  check: CheckIcon,
  "check-check": CheckCheckIcon,
  "check-circle": CheckCircleIcon,
  "chevron-left": ChevronLeftIcon,
  "log-out": LogOutIcon,
  moon: MoonIcon,
  eye: EyeIcon,
  "scroll-text": ScrollTextIcon,
  "trash-2": Trash2Icon,
  wrench: WrenchIcon,
  "chevron-right": ChevronRightIcon,
  "clipboard-list": ClipboardListIcon,
  clock: ClockIcon,
  container: ContainerIcon,
  copy: CopyIcon,
  "credit-card": CreditCardIcon,
  flag: FlagIcon,
  flame: FlameIcon,
  gift: GiftIcon,
  globe: GlobeIcon,
  "help-circle": HelpCircleIcon,
  "id-card": IdCardIcon,
  image: ImageIcon,
  info: InfoIcon,
  landmark: LandmarkIcon,
  "life-buoy": LifeBuoyIcon,
  "map-pin": MapPinIcon,
  maximize: MaximizeIcon,
  "message-circle": MessageCircleIcon,
  mic: MicIcon,
  minus: MinusIcon,
  paperclip: PaperclipIcon,
  pause: PauseIcon,
  phone: PhoneIcon,
  play: PlayIcon,
  plus: PlusIcon,
  "qr-code": QrCodeIcon,
  "refresh-cw": RefreshCwIcon,
  route: RouteIcon,
  scale: ScaleIcon,
  "scan-face": ScanFaceIcon,
  settings: SettingsIcon,
  "share-2": Share2Icon,
  "shield-alert": ShieldAlertIcon,
  "shield-check": ShieldCheckIcon,
  smartphone: SmartphoneIcon,
  smile: SmileIcon,
  sparkles: SparklesIcon,
  star: StarIcon,
  tag: TagIcon,
  target: TargetIcon,
  unlink: UnlinkIcon,
  user: UserIcon,
  users: UsersIcon,
  wallet: WalletIcon,
  x: XIcon,
  banknote: BanknoteIcon,
  "briefcase-business": BriefcaseBusinessIcon,
  "building-2": Building2Icon,
  "file-text": FileTextIcon,
  house: HouseIcon,
  lock: LockIcon,
  radar: RadarIcon,
  "receipt-text": ReceiptTextIcon,
} satisfies Record<string, LucideIcon>;

/**
 * The union of the map's keys. It stays this narrow because the map is checked with `satisfies`:
 * annotated as a Record<string, LucideIcon>, it would widen to string and a misspelt name would
 * compile.
 */
export type IconName = keyof typeof icons;
/**
 * Object.keys is typed as string[], so the cast restores the union. It holds because the map is a
 * literal with exactly these keys. None of them is an integer, so the names come in the order of
 * the entries above.
 */
export const iconNames = Object.keys(icons) as IconName[];

/** Solid shapes read better than outlines on a player's small button. */
const filled: ReadonlySet<IconName> = new Set(["pause", "play"]);

/**
 * What Icon hands to a drawing. Every prop is required, so each default has to be settled before
 * the drawing is rendered.
 */
type DrawingProps = {
  size: number;
  color: string;
  strokeWidth: number;
  /**
   * A colour, or "none" for an outline alone.
   */
  fill: string;
  style: StyleProp<ViewStyle>;
};

/**
 * Only the name is required; the rest falls back to the metrics, the theme or a fixed stroke.
 */
type Props = {
  name: IconName;
  /**
   * Sets both width and height.
   */
  size?: number;
  /**
   * A colour value, not a token of the theme: a caller that holds a token looks it up in `colors`
   * first, as IconButton does.
   */
  color?: string;
  strokeWidth?: number;
  /**
   * Applied after the icon's own style, so it wins where both set the same property.
   */
  style?: StyleProp<ViewStyle>;
};

/**
 * The metrics are imported as `sizes` because of this signature: with the name `size`, the default
 * would refer to the parameter itself and throw.
 */
export function Icon({ name, size = sizes.icon, color, strokeWidth = 2, style }: Props) {
  // Called even when the caller passes a colour, since hooks must run in the same order on every
  // render.
  const { colors } = useTheme();
  // The annotation makes the compiler check that every drawing in the map accepts these props. The
  // capital letter matters too: JSX takes a lowercase name for a built-in element.
  const Drawing: ComponentType<DrawingProps> = icons[name];
  // Kept in a variable because a filled icon needs it twice. Only null and undefined fall back to
  // the theme.
  const stroke = color ?? colors.textPrimary;
  // With the colour "red", "play" gets "red" for both stroke and fill, while "bell" gets a "red"
  // stroke and the fill "none".
  return (
    <Drawing
      size={size}
      color={stroke}
      strokeWidth={strokeWidth}
      fill={filled.has(name) ? stroke : "none"}
      style={[styles.icon, style]}
    />
  );
}

/**
 * Keeps the icon at its full size when a row runs short of width, so that the text beside it gives
 * way instead.
 */
const styles = StyleSheet.create({ icon: { flexShrink: 0 } });
