import leaflet, { type Handler } from "leaflet";
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { View } from "react-native";
import type { MapViewProps } from "../mapView.types";
import { Ground } from "./Ground";
import { MapContext } from "./layers";
import { groundColors } from "./paintTile";
import "./style";
import { UserPosition } from "./UserPosition";

/** The map of the preview: settings, events and movements are those of the phone's map. */
export default function LeafletMap({ ref, style, testID, children, ...settings }: MapViewProps) {
  const { nightMode = false, showUserPosition = false } = settings;
  const { scrollGesturesEnabled = true, zoomGesturesEnabled = true } = settings;
  const box = useRef<HTMLDivElement>(null);
  const live = useRef<leaflet.Map>(null);
  const reason = useRef<"APPLICATION" | "GESTURES">("APPLICATION");
  /**
   * The exact centre: the library rounds it to pixels, so a zoom out and in would lead elsewhere.
   */
  const centre = useRef(leaflet.latLng(settings.initialRegion.lat, settings.initialRegion.lon));
  /** The library ignores commands while the map zooms: the last one waits here. */
  const zooming = useRef<{ next?: (map: leaflet.Map) => void }>(null);
  const [map, setMap] = useState<leaflet.Map | null>(null);

  const create = useEffectEvent((container: HTMLElement) =>
    leaflet.map(container, {
      ...mapOptions,
      center: centre.current,
      zoom: settings.initialRegion.zoom,
    }),
  );
  const announceLoaded = useEffectEvent(() => settings.onMapLoaded?.());
  const announceMove = useEffectEvent(() => settings.onCameraMove?.());
  const announceCamera = useEffectEvent((moved: leaflet.Map) => {
    centre.current = centreOf(moved, centre.current);
    const { lat, lng } = centre.current;
    settings.onCameraPositionChangeEnd?.({
      point: { lat, lon: lng },
      zoom: moved.getZoom(),
      reason: reason.current,
    });
  });

  useEffect(() => {
    const container = box.current;
    if (!container) return;
    const created = create(container);
    live.current = created;
    setMap(created);
    moveAsOne(created);
    created.on("move", () => announceMove());
    created.on("moveend", () => announceCamera(created));
    created.on("zoomanim", () => {
      zooming.current ??= {};
    });
    created.on("zoomend", () => {
      const next = zooming.current?.next;
      zooming.current = null;
      next?.(created);
    });
    for (const gesture of ["pointerdown", "wheel", "keydown"]) {
      const note = () => {
        reason.current = "GESTURES";
      };
      container.addEventListener(gesture, note, { capture: true });
    }
    let loaded = false;
    let isMoving = false;
    created.on("movestart", () => {
      isMoving = true;
    });
    created.on("moveend", () => {
      isMoving = false;
    });
    const sizes = new ResizeObserver(() => {
      // A new size would stop a moving camera halfway, so it goes straight to its destination.
      if (isMoving && !zooming.current && reason.current === "APPLICATION") {
        created.setView(centre.current, created.getZoom(), { animate: false });
      }
      reason.current = "APPLICATION";
      created.invalidateSize({ animate: false });
      // A map in a closed part of a screen has no size, so nothing could be fitted into it yet.
      if (loaded || container.clientWidth === 0) return;
      loaded = true;
      announceLoaded();
    });
    sizes.observe(container);
    return () => {
      sizes.disconnect();
      live.current = null;
      created.remove();
      // Otherwise a running zoom would end a moment later and fail on the removed map.
      Object.assign(created, { _animatingZoom: false });
    };
  }, []);

  useEffect(() => {
    const ground = map && new Ground(nightMode).addTo(map);
    return () => {
      ground?.remove();
    };
  }, [map, nightMode]);

  useEffect(() => {
    if (!map) return;
    allow(scrollGesturesEnabled, [map.dragging, map.keyboard]);
    allow(zoomGesturesEnabled, [map.scrollWheelZoom, map.doubleClickZoom, map.touchZoom]);
  }, [map, scrollGesturesEnabled, zoomGesturesEnabled]);

  useImperativeHandle(ref, () => {
    const command = (move: (map: leaflet.Map) => void) => {
      reason.current = "APPLICATION";
      if (zooming.current) zooming.current.next = move;
      else if (live.current) move(live.current);
    };
    return {
      fitMarkers: (points) => command((map) => fit(map, points)),
      setCenter: ({ lat, lon, zoom: ownZoom }, zoom = ownZoom, _azimuth, _tilt, duration = 0) =>
        command((map) => {
          centre.current = leaflet.latLng(lat, lon);
          map.setView(centre.current, zoom, { animate: duration > 0, duration });
        }),
      setZoom: (zoom, seconds = 0) =>
        command((map) => map.setView(centre.current, zoom, { animate: seconds > 0 })),
    };
  }, []);

  return (
    <View style={[{ backgroundColor: groundColors(nightMode).land }, style]} testID={testID}>
      <div ref={box} role="application" aria-label={settings.accessibilityLabel} />
      {map && (
        <MapContext value={{ leaflet, map }}>
          {children}
          {showUserPosition && <UserPosition {...settings} />}
        </MapContext>
      )}
    </View>
  );
}

const mapOptions = {
  minZoom: 2,
  maxZoom: 21,
  zoomSnap: 0,
  zoomControl: false,
  attributionControl: false,
  boxZoom: false,
  fadeAnimation: false,
  trackResize: false,
};

/**
 * At every step of a drag the browser assigns all markers to its layers anew, which is too slow for
 * hundreds of them. It doesn't while their pane is animated, so this animation changes nothing.
 */
function moveAsOne(map: leaflet.Map) {
  const still = { transform: "translate(0px)" };
  let animation: Animation | undefined;
  let rest: ReturnType<typeof setTimeout>;
  map.on("movestart", () => {
    clearTimeout(rest);
    const options = { duration: 1e8, composite: "accumulate" } as const;
    animation ??= map.getPane("mapPane")?.animate([still, still], options);
  });
  map.on("moveend", () => {
    // One swipe often follows another, so the animation goes on for a moment.
    rest = setTimeout(() => {
      animation?.cancel();
      animation = undefined;
    }, 500);
  });
}

/** The last centre, unless the map has moved away from it. */
function centreOf(map: leaflet.Map, last: leaflet.LatLng): leaflet.LatLng {
  // The library caches its centre, and after some movements the cached one is outdated. This
  // empties the cache.
  map.invalidateSize();
  const middle = map.getSize().divideBy(2);
  const near = map.latLngToContainerPoint(last).distanceTo(middle) < 1.5;
  return near ? last : map.containerPointToLatLng(middle);
}

function allow(allowed: boolean, gestures: (Handler | undefined)[]) {
  for (const gesture of gestures) {
    if (allowed) gesture?.enable();
    else gesture?.disable();
  }
}

/** Leaves room for the pins, which stand out around their points, and for the map's buttons. */
function fit(map: leaflet.Map, points: { lat: number; lon: number }[]) {
  const { x, y } = map.getSize();
  map.fitBounds(leaflet.latLngBounds(points.map(({ lat, lon }) => [lat, lon])), {
    paddingTopLeft: [Math.min(32, x / 5), Math.min(32, y / 5)],
    paddingBottomRight: [Math.min(72, x / 5), Math.min(76, y / 3)],
    maxZoom: 17,
  });
}
