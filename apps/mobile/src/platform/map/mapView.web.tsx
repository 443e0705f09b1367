import { Suspense } from "react";
import { View } from "react-native";
import { lazyOnline } from "../web/lazyOnline";
import type { MapViewProps } from "./mapView.types";

export { Circle, Marker, Polyline } from "./leafletMap/layers";

/** Most visits open no map, so the library comes with the first one. */
const LeafletMap = lazyOnline(() => import("./leafletMap/LeafletMap"));

export function MapView(props: MapViewProps) {
  return (
    <Suspense fallback={<View style={props.style} />}>
      <LeafletMap {...props} />
    </Suspense>
  );
}
