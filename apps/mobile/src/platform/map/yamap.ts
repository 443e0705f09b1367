import type { ComponentType, ReactNode, Ref } from "react";
import type { NativeSyntheticEvent, ViewProps } from "react-native";
import type {
  CameraChange,
  CircleProps,
  MapPoint,
  MapViewProps,
  PolylineProps,
} from "./mapView.types";

export type YamapHandle = {
  /** Without a zoom the library takes 10. */
  setCenter(
    center: MapPoint,
    zoom?: number,
    azimuth?: number,
    tilt?: number,
    seconds?: number,
  ): void;
  fitMarkers(points: MapPoint[]): void;
  setZoom(zoom: number, seconds?: number): void;
};

type YamapProps = Omit<
  MapViewProps,
  `${string}GesturesEnabled` | "ref" | "onMapLoaded" | "onCameraMove" | "onCameraPositionChangeEnd"
> & {
  ref?: Ref<YamapHandle>;
  scrollGesturesDisabled?: boolean;
  zoomGesturesDisabled?: boolean;
  rotateGesturesDisabled?: boolean;
  tiltGesturesDisabled?: boolean;
  onMapLoaded?: () => void;
  onCameraPositionChange?: (event: NativeSyntheticEvent<{ finished: boolean }>) => void;
  onCameraPositionChangeEnd?: (event: NativeSyntheticEvent<CameraChange>) => void;
};

type Yamap = {
  Yamap: ComponentType<YamapProps>;
  Marker: ComponentType<
    ViewProps & { point: MapPoint; zIndex?: number; onPress?: () => void; children?: ReactNode }
  >;
  Polyline: ComponentType<PolylineProps>;
  Circle: ComponentType<CircleProps>;
};

/**
 * The map library, loaded with the first map. It ships its source, which an import would drag
 * through the type check; so the part in use is declared here.
 */
export const yamap = (): Yamap => require("react-native-yamap-plus");
