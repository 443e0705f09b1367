import type { ReactElement, ReactNode, Ref } from "react";
import type { ImageSourcePropType, StyleProp, ViewStyle } from "react-native";

/** A point as the map library names it; the application's own points have `lng`. */
export type MapPoint = { lat: number; lon: number };

export type MapHandle = {
  /** Moves the camera so that all points are in view. */
  fitMarkers(points: MapPoint[]): void;
  /** Without `zoom`, the zoom in `center` applies. */
  setCenter(
    center: MapPoint & { zoom?: number },
    zoom?: number,
    azimuth?: number,
    tilt?: number,
    seconds?: number,
  ): void;
  setZoom(zoom: number, seconds?: number): void;
};

/** Where a movement of the camera ended. `reason` is "GESTURES" when the user moved the map. */
export type CameraChange = { point: MapPoint; zoom: number; reason: string };

export type MapViewProps = {
  ref?: Ref<MapHandle>;
  style?: StyleProp<ViewStyle>;
  /** Markers, polylines and circles. */
  children?: ReactNode;
  testID?: string;
  accessibilityLabel?: string;
  nightMode?: boolean;
  /** Where the camera starts; later changes do nothing. */
  initialRegion: MapPoint & { zoom: number };
  /** Never asks for the permission: the screen does. */
  showUserPosition?: boolean;
  userLocationIcon?: ImageSourcePropType;
  userLocationIconScale?: number;
  userLocationAccuracyFillColor?: string;
  userLocationAccuracyStrokeColor?: string;
  userLocationAccuracyStrokeWidth?: number;
  /** Keeps the user's position in view. */
  followUser?: boolean;
  scrollGesturesEnabled?: boolean;
  zoomGesturesEnabled?: boolean;
  rotateGesturesEnabled?: boolean;
  tiltGesturesEnabled?: boolean;
  /** Called once. The camera can be moved from then on. */
  onMapLoaded?: () => void;
  /** Called repeatedly while the camera moves. */
  onCameraMove?: () => void;
  onCameraPositionChangeEnd?: (change: CameraChange) => void;
};

export type MarkerProps = {
  point: MapPoint;
  onPress?: () => void;
  /** Names a marker that can be pressed. */
  accessibilityLabel?: string;
  /** Lies above markers with a smaller one; 0, when absent. */
  zIndex?: number;
  /** The marker's picture; its centre stands on the point. */
  children: ReactElement<object>;
};

export type PolylineProps = { points: MapPoint[]; strokeColor: string; strokeWidth: number };

export type CircleProps = {
  center: MapPoint;
  /** In metres. */
  radius: number;
  fillColor: string;
  strokeColor: string;
  strokeWidth: number;
};
