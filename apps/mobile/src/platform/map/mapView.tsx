/*
 * Translates the application's map props and handle into those of the native library. `yamap()` is
 * called while a component renders, not on import. `MapView` reverses the gesture flags, unpacks
 * native events and forwards camera commands through a ref, while the other components pass their
 * props on.
 */
import { type ReactElement, useImperativeHandle, useRef } from "react";
import type { CircleProps, MapViewProps, MarkerProps, PolylineProps } from "./mapView.types";
import { type YamapHandle, yamap } from "./yamap";

export function MapView({
  ref,
  showUserPosition = false,
  scrollGesturesEnabled = true,
  zoomGesturesEnabled = true,
  rotateGesturesEnabled = true,
  tiltGesturesEnabled = true,
  onMapLoaded,
  onCameraMove,
  onCameraPositionChangeEnd,
  ...rest
}: MapViewProps) {
  const { Yamap } = yamap();
  const map = useRef<YamapHandle>(null);
  // The ref is read at each call, so the handle never has to be rebuilt; before the map is
  // mounted, commands do nothing.
  useImperativeHandle(
    ref,
    () => ({
      fitMarkers: (points) => map.current?.fitMarkers(points),
      // A centre with zoom 15 moves to 15, but a second argument of 12 wins over it.
      setCenter: ({ lat, lon, zoom: ownZoom }, zoom = ownZoom, azimuth, tilt, seconds) =>
        map.current?.setCenter({ lat, lon }, zoom, azimuth, tilt, seconds),
      setZoom: (zoom, seconds) => map.current?.setZoom(zoom, seconds),
    }),
    [],
  );
  // Without `onCameraMove` no movement handler is set, and an event marked as finished isn't
  // passed on as a movement.
  return (
    <Yamap
      {...rest}
      ref={map}
      showUserPosition={showUserPosition}
      scrollGesturesDisabled={!scrollGesturesEnabled}
      zoomGesturesDisabled={!zoomGesturesEnabled}
      rotateGesturesDisabled={!rotateGesturesEnabled}
      tiltGesturesDisabled={!tiltGesturesEnabled}
      onMapLoaded={() => onMapLoaded?.()}
      onCameraPositionChange={
        onCameraMove && (({ nativeEvent: { finished } }) => finished || onCameraMove())
      }
      onCameraPositionChangeEnd={({ nativeEvent: { point, zoom, reason } }) =>
        onCameraPositionChangeEnd?.({ point, zoom, reason })
      }
    />
  );
}

export function Polyline(props: PolylineProps) {
  const library = yamap();
  return <library.Polyline {...props} />;
}

export function Circle(props: CircleProps) {
  const library = yamap();
  return <library.Circle {...props} />;
}

/** The library draws a marker's picture only once, so another picture needs a new marker. */
export function Marker({ children, ...rest }: MarkerProps) {
  const library = yamap();
  return (
    <library.Marker key={lookOf(children)} {...rest}>
      {children}
    </library.Marker>
  );
}

/**
 * Names with an underscore are skipped, as React's elements carry internal fields such as
 * `_owner`, which can refer back to themselves and make `JSON.stringify` throw. Functions are left
 * out too, so a new callback alone doesn't replace the marker.
 */
const lookOf = (picture: ReactElement<object>) =>
  JSON.stringify(picture.props, (name, value) => (name.startsWith("_") ? undefined : value));
