import { lazy, Suspense } from "react";
import { View } from "react-native";
import type { MapViewProps } from "./mapView.types";

export { Circle, Marker, Polyline } from "./leafletMap/layers";

/** Most visits open no map, so the library comes with the first one. */
const LeafletMap = lazy(() => import("./leafletMap/LeafletMap"));

export function MapView(props: MapViewProps) {
  return (
    <Suspense fallback={<View style={props.style} />}>
      <LeafletMap {...props} />
    </Suspense>
  );
}
