import type { ObserverFeedTask } from "@quorvel/contract/observer";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { LayoutChangeEvent } from "react-native";
import type { CameraChange } from "#/platform/map/mapView.types";
import { mapPoint } from "#/ui/map/mapPoint";
import type { useMapCamera } from "#/ui/map/useMapCamera";
import { degreesPerPoint, type ZoneView } from "./viewport";

/** From the middle of a selected pin to its edge, with a little space around it. */
const PIN = 28;

/**
 * The card of the selected task may cover the task's pin. The map then moves up or down until the
 * pin shows in the gap that is left free.
 */
export function useUncovered(
  selected: ObserverFeedTask | undefined,
  camera: Pick<ReturnType<typeof useMapCamera>, "panTo">,
  start: ZoneView,
) {
  const seen = useRef({ point: mapPoint(start.center), zoom: start.zoom });
  const [mapHeight, setMapHeight] = useState(0);
  const [gap, setGap] = useState({ y: 0, height: 0 });

  const uncover = useEffectEvent(() => {
    if (!selected || gap.height === 0) return;
    const { point, zoom } = seen.current;
    const perPoint = degreesPerPoint(point.lat, zoom);
    const { lat } = selected.approximateCoord;
    const y = mapHeight / 2 - (lat - point.lat) / perPoint;
    if (y > gap.y + PIN && y < gap.y + gap.height - PIN) return;
    const below = gap.y + gap.height / 2 - mapHeight / 2;
    camera.panTo({ lat: lat + below * perPoint, lng: point.lon }, zoom);
  });
  const selectedId = selected?.taskId;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the card changes the gap only after it was drawn.
  useEffect(() => uncover(), [selectedId, mapHeight, gap]);

  return {
    onCameraPositionChangeEnd: ({ point, zoom }: CameraChange) => {
      seen.current = { point, zoom };
    },
    onMapLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => setMapHeight(layout.height),
    onGapLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => setGap(layout),
  };
}
