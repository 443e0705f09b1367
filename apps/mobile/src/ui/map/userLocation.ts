import userLocationDot from "#/assets/user-location-dot.png";
import type { ColorTokens } from "../theme";

export const USER_LOCATION_ICON = userLocationDot;
export const USER_LOCATION_ICON_SCALE = 0.3;

/** How every map draws the user's own position. */
export const userLocationLook = ({ info }: ColorTokens) => ({
  userLocationIcon: USER_LOCATION_ICON,
  userLocationIconScale: USER_LOCATION_ICON_SCALE,
  userLocationAccuracyFillColor: `${info}33`,
  userLocationAccuracyStrokeColor: info,
  userLocationAccuracyStrokeWidth: 1,
});
