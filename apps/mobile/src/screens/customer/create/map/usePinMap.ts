import type { AddressSuggestion } from "@quorvel/contract/geo";
import { useEffect, useEffectEvent, useRef } from "react";
import type { CameraChange, MapHandle } from "../../../../platform/map/mapView.types";
import type { GeoPoint } from "../../../../ui/geo/distance";
import { useDeviceLocation } from "../../../../ui/geo/useDeviceLocation";
import { mapPoint } from "../../../../ui/map/mapPoint";
import { TVER_CENTER } from "../../../../ui/map/yandexMap";
import { isSamePlace } from "./isSamePlace";

export const houseZoom = 16;
const [farthest, closest] = [2, 21];
/** So long a first position of the device is waited for. */
const firstPositionMs = 3_000;

/** A found town is shown whole, a found house with the houses around it. */
function zoomFor({ components: { qcGeo } }: AddressSuggestion): number {
  if (qcGeo >= 3) return 12;
  return qcGeo === 2 ? 15 : houseZoom;
}

type Lookup = {
  lookUpNow: (place: GeoPoint) => void;
  lookUpAtRest: (place: GeoPoint) => void;
};

/**
 * A map that moves under a pin at its centre. It opens at `opening`; without one it goes to where
 * the device is, unless the user has moved it meanwhile.
 */
export function usePinMap(opening: GeoPoint | null, { lookUpNow, lookUpAtRest }: Lookup) {
  const map = useRef<MapHandle>(null);
  const start = opening ?? { lat: TVER_CENTER.lat, lng: TVER_CENTER.lon };
  const camera = useRef({ centre: start, zoom: houseZoom });
  /** Where the map was sent and hasn't arrived yet. */
  const order = useRef<typeof camera.current>(undefined);
  /** The user, or the device's position, has decided where the map stands. */
  const isPlaced = useRef(false);
  const { location } = useDeviceLocation({ autoRestore: !opening });

  const show = (centre: GeoPoint, zoom: number, seconds: number) => {
    camera.current = { centre, zoom };
    order.current = camera.current;
    map.current?.setCenter({ ...mapPoint(centre), zoom }, undefined, undefined, undefined, seconds);
    lookUpNow(centre);
  };

  const lookUpStart = useEffectEvent(() => {
    if (!isPlaced.current) lookUpNow(start);
  });
  const waits = !opening;
  useEffect(() => {
    const timer = setTimeout(lookUpStart, waits ? firstPositionMs : 0);
    return () => clearTimeout(timer);
  }, [waits]);

  const showDevice = useEffectEvent((place: GeoPoint) => {
    if (isPlaced.current) return;
    isPlaced.current = true;
    show(place, houseZoom, 0.4);
  });
  useEffect(() => {
    if (location) showDevice(location);
  }, [location]);

  return {
    map,
    start,
    centre: () => camera.current.centre,
    /** Until now the map took no orders, and told where it stood without them. */
    onMapLoaded: () => {
      if (order.current) show(order.current.centre, order.current.zoom, 0);
    },
    onCameraStop: ({ point, zoom, reason }: CameraChange) => {
      const centre = { lat: point.lat, lng: point.lon };
      camera.current = { centre, zoom };
      const isMoved = reason === "GESTURES";
      if (isMoved) isPlaced.current = true;
      if (isMoved || (order.current && isSamePlace(order.current.centre, centre))) {
        order.current = undefined;
      }
      lookUpAtRest(centre);
    },
    zoomBy: (step: number) => {
      const zoom = Math.min(closest, Math.max(farthest, camera.current.zoom + step));
      if (zoom === camera.current.zoom) return;
      isPlaced.current = true;
      camera.current.zoom = zoom;
      map.current?.setZoom(zoom, 0.3);
    },
    showFound: (found: AddressSuggestion) => {
      const { geoLat: lat, geoLon: lng } = found.components;
      isPlaced.current = true;
      show({ lat, lng }, zoomFor(found), 0.3);
    },
    /** Null while the device's position is unknown. */
    locate: location && (() => show(location, camera.current.zoom, 0.3)),
  };
}
