import type { AddressSuggestion } from "@quorvel/contract/geo";
import { useEffect, useEffectEvent, useRef } from "react";
import type { CameraChange, MapHandle } from "#/platform/map/mapView.types";
import type { GeoPoint } from "../../geo/distance";
import { useDeviceLocation } from "../../geo/useDeviceLocation";
import { mapPoint } from "../mapPoint";
import { isSamePlace } from "./isSamePlace";

/** Shows a house with the houses around it. */
export const HOUSE_ZOOM = 16;
const [farthest, closest] = [2, 21];
/** How long to wait for the device's position before the map's first place is looked up. */
const firstPositionMs = 3_000;

/** A found town is shown whole, a found house with the houses around it. */
function zoomFor({ components: { qcGeo } }: AddressSuggestion): number {
  if (qcGeo >= 3) return 12;
  return qcGeo === 2 ? 15 : HOUSE_ZOOM;
}

type Camera = { lat: number; lon: number; zoom: number };

type Options = {
  lookup: {
    lookUpNow: (place: GeoPoint) => void;
    lookUpAtRest: (place: GeoPoint) => void;
  };
  /**
   * What to do with the device's position. "followed": the map goes there by itself, unless the
   * user has moved it. "offered": a button goes there. "ignored": it isn't asked for.
   */
  device: "followed" | "offered" | "ignored";
};

export type PinMapState = ReturnType<typeof usePinMap>;

/** A map that moves under a pin at its centre. */
export function usePinMap(opening: Camera, { lookup, device }: Options) {
  const { lookUpNow, lookUpAtRest } = lookup;
  const map = useRef<MapHandle>(null);
  const start = { lat: opening.lat, lng: opening.lon };
  const camera = useRef({ centre: start, zoom: opening.zoom });
  /** Where the map was sent, until it arrives there. */
  const order = useRef<typeof camera.current>(undefined);
  /** The user, or the device's position, has decided where the map stands. */
  const isPlaced = useRef(false);
  const { location } = useDeviceLocation({ autoRestore: device !== "ignored" });

  const show = (centre: GeoPoint, zoom: number, seconds: number) => {
    camera.current = { centre, zoom };
    order.current = camera.current;
    map.current?.setCenter({ ...mapPoint(centre), zoom }, undefined, undefined, undefined, seconds);
    lookUpNow(centre);
  };

  const lookUpStart = useEffectEvent(() => {
    if (!isPlaced.current) lookUpNow(start);
  });
  const isFollowed = device === "followed";
  useEffect(() => {
    const timer = setTimeout(lookUpStart, isFollowed ? firstPositionMs : 0);
    return () => clearTimeout(timer);
  }, [isFollowed]);

  const showDevice = useEffectEvent((place: GeoPoint) => {
    if (isPlaced.current) return;
    isPlaced.current = true;
    show(place, HOUSE_ZOOM, 0.4);
  });
  useEffect(() => {
    if (location && isFollowed) showDevice(location);
  }, [location, isFollowed]);

  return {
    map,
    opening,
    centre: () => camera.current.centre,
    /** A map that is still loading ignores orders, so the last one is repeated. */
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
