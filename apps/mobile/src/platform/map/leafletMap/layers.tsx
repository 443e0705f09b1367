import type { Layer, LeafletKeyboardEvent, Map as LeafletMap } from "leaflet";
import { createContext, use, useEffect, useEffectEvent, useState } from "react";
import { createPortal } from "react-dom";
import type { CircleProps, MarkerProps, PolylineProps } from "../mapView.types";

type Leaflet = typeof import("leaflet");

/** The map around a layer, and its library, which is loaded with the first map. */
export const MapContext = createContext<{ leaflet: Leaflet; map: LeafletMap } | null>(null);

/** Keeps a layer on the map and draws it anew when one of its settings changes. */
function useLayer<Settings>(
  settings: Settings,
  create: (leaflet: Leaflet, settings: Settings) => Layer,
) {
  const around = use(MapContext);
  const createLayer = useEffectEvent(create);
  const look = JSON.stringify(settings);
  useEffect(() => {
    if (!around) return;
    const layer = createLayer(around.leaflet, JSON.parse(look)).addTo(around.map);
    return () => {
      layer.remove();
    };
  }, [around, look]);
}

export function Polyline({ points, strokeColor, strokeWidth }: PolylineProps) {
  const settings = { points, strokeColor, strokeWidth };
  useLayer(settings, (leaflet, { points, strokeColor, strokeWidth }) =>
    leaflet.polyline(
      points.map(({ lat, lon }) => [lat, lon]),
      { color: strokeColor, weight: strokeWidth, interactive: false },
    ),
  );
  return null;
}

export function Circle({ center, radius, fillColor, strokeColor, strokeWidth }: CircleProps) {
  const settings = { center, radius, fillColor, strokeColor, strokeWidth };
  useLayer(settings, (leaflet, { center, radius, fillColor, strokeColor, strokeWidth }) =>
    leaflet.circle([center.lat, center.lon], {
      radius,
      color: strokeColor,
      weight: strokeWidth,
      fillColor,
      // The colours bring their own opacity.
      fillOpacity: 1,
      interactive: false,
    }),
  );
  return null;
}

/**
 * More pixels than a map is high. Leaflet puts southern markers above northern ones, and `zIndex`
 * has to outweigh that.
 */
const Z_STEP = 10_000;

export function Marker(props: MarkerProps) {
  const { point, zIndex = 0, onPress, accessibilityLabel = "", children } = props;
  const [picture] = useState(() => document.createElement("div"));
  const press = useEffectEvent(() => onPress?.());
  const pressable = onPress !== undefined;
  const settings = { point, zIndex, label: accessibilityLabel, pressable };
  useLayer(settings, (leaflet, { point, zIndex, label, pressable }) => {
    const marker = leaflet.marker([point.lat, point.lon], {
      icon: leaflet.divIcon({ html: picture, className: "", iconSize: [0, 0] }),
      zIndexOffset: zIndex * Z_STEP,
      interactive: pressable,
      keyboard: pressable,
    });
    marker.on("add", () => {
      if (label) marker.getElement()?.setAttribute("aria-label", label);
    });
    marker.on("click", () => press());
    marker.on("keydown", ({ originalEvent }: LeafletKeyboardEvent) => {
      if (originalEvent.key === "Enter" || originalEvent.key === " ") press();
    });
    return marker;
  });
  return createPortal(children, picture);
}
