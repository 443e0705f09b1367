import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { CameraChange, MapHandle } from "#/platform/map/mapView.types";
import type { GeoPoint } from "../geo/distance";
import { mapPoint } from "./mapPoint";

/** Shows one place with the streets around it. */
export const closeZoom = 15;
/** Assumed after a fit, until the map reports its real zoom. */
const fittedZoom = 13;
const [farthest, closest] = [2, 21];

/**
 * Moves a map's camera and keeps track of its zoom. Give the map `ref` and
 * `onCameraPositionChangeEnd`; while there is no map, every movement does nothing.
 */
export function useMapCamera(startZoom: number) {
  const ref = useRef<MapHandle>(null);
  const zoom = useRef(startZoom);

  const centerTo = (point: GeoPoint) => {
    zoom.current = closeZoom;
    ref.current?.setCenter({ ...mapPoint(point), zoom: closeZoom }, undefined, 0);
  };

  return {
    ref,
    onCameraPositionChangeEnd: (change: CameraChange) => {
      zoom.current = change.zoom;
    },
    centerTo,
    /** Glides to a point, and to another zoom when one is given. */
    panTo: (point: GeoPoint, newZoom = zoom.current) => {
      zoom.current = newZoom;
      ref.current?.setCenter(mapPoint(point), newZoom, 0, 0, 0.3);
    },
    /** Brings all points into view. */
    fit: (points: GeoPoint[]) => {
      const [first, ...more] = points;
      if (!first) return;
      if (more.length === 0) {
        centerTo(first);
      } else {
        zoom.current = fittedZoom;
        ref.current?.fitMarkers(points.map(mapPoint));
      }
    },
    zoomBy: (step: number) => {
      const next = Math.min(closest, Math.max(farthest, zoom.current + step));
      if (next === zoom.current) return;
      zoom.current = next;
      ref.current?.setZoom(next, 0.3);
    },
  };
}

/**
 * Calls `fit` once the map has loaded and whenever `arrangement`, a text made of what the map
 * shows, changes after that. Gives the map's `onMapLoaded`.
 */
export function useAutomaticFit(arrangement: string, fit: () => void): () => void {
  const [loaded, setLoaded] = useState(false);
  const fitted = useRef<string>(null);
  const fitNow = useEffectEvent(fit);
  useEffect(() => {
    if (!loaded || fitted.current === arrangement) return;
    fitted.current = arrangement;
    fitNow();
  }, [loaded, arrangement]);
  return () => setLoaded(true);
}
