/*
 * Watches the device's position through the browser and draws it as a circle of the reported
 * accuracy, with an optional picture on top. The hook keeps the latest coordinates in state, so
 * each new position renders the layers again and, with `followUser`, pans the map. The map and the
 * library come from `MapContext`; without it no layer is added.
 */
import { use, useEffect, useState } from "react";
import { Image, type ImageSourcePropType } from "react-native";
import type { MapViewProps } from "../mapView.types";
import { Circle, MapContext, Marker } from "./layers";

type Props = Pick<
  MapViewProps,
  | "followUser"
  | "userLocationIcon"
  | "userLocationIconScale"
  | "userLocationAccuracyFillColor"
  | "userLocationAccuracyStrokeColor"
  | "userLocationAccuracyStrokeWidth"
>;

/** The device's position, drawn while it is known. */
export function UserPosition({
  followUser = false,
  userLocationIcon,
  userLocationIconScale = 1,
  userLocationAccuracyFillColor = "transparent",
  userLocationAccuracyStrokeColor = "transparent",
  userLocationAccuracyStrokeWidth = 0,
}: Props) {
  const map = use(MapContext)?.map;
  const position = useWatchedPosition();

  useEffect(() => {
    // Each position arrives as a new object, so the map pans every time; switching `followUser` on
    // pans at once to the last known one.
    if (followUser && position) map?.panTo([position.latitude, position.longitude]);
  }, [map, followUser, position]);

  if (!position) return null;
  const point = { lat: position.latitude, lon: position.longitude };
  return (
    <>
      <Circle
        center={point}
        radius={position.accuracy}
        fillColor={userLocationAccuracyFillColor}
        strokeColor={userLocationAccuracyStrokeColor}
        strokeWidth={userLocationAccuracyStrokeWidth}
      />
      {userLocationIcon && (
        <Marker point={point} zIndex={1}>
          <Image
            source={userLocationIcon}
            style={scaled(userLocationIcon, userLocationIconScale)}
          />
        </Marker>
      )}
    </>
  );
}

/** Follows the device's position once the user allows it. Never asks for the permission. */
function useWatchedPosition(): GeolocationCoordinates | null {
  const [position, setPosition] = useState<GeolocationCoordinates | null>(null);
  useEffect(() => {
    let watch: number | undefined;
    let permission: PermissionStatus | undefined;
    // The query may settle after unmounting. This flag then keeps `start` from beginning a watch
    // that no cleanup would end.
    let present = true;
    const start = () => {
      // Called after the query and at each change of the permission, so a repeated grant must not
      // add a second watch.
      if (!present || permission?.state !== "granted" || watch !== undefined) return;
      watch = navigator.geolocation.watchPosition(({ coords }) => setPosition(coords));
    };
    navigator.permissions.query({ name: "geolocation" }).then(
      (status) => {
        permission = status;
        status.addEventListener("change", start);
        start();
      },
      () => {},
    );
    return () => {
      present = false;
      permission?.removeEventListener("change", start);
      if (watch !== undefined) navigator.geolocation.clearWatch(watch);
    };
  }, []);
  return position;
}

/** The picture's size times `scale`. Only bundled pictures tell their size. */
function scaled(picture: ImageSourcePropType, scale: number) {
  // A picture of 48 by 48 at scale 0.5 becomes 24 by 24; one without a size becomes 0 by 0.
  const { width = 0, height = 0 } = typeof picture === "object" && "uri" in picture ? picture : {};
  return { width: width * scale, height: height * scale };
}
