import type { AddressSuggestion } from "@quorvel/contract/geo";
import { useEffect, useRef, useState } from "react";
import { useReverseGeocode } from "../../../../api/addresses";
import type { GeoPoint } from "../../../../ui/geo/distance";
import { ADDRESS_RADIUS_M } from "../place";
import { isSamePlace } from "./isSamePlace";

/** A camera that is still being dragged stops more than once. */
const restMs = 500;

/** The address at the last place asked for. Answers that were overtaken are dropped. */
export function usePlaceLookup({ enabled }: { enabled: boolean }) {
  const { mutateAsync: reverseGeocode } = useReverseGeocode();
  const [state, setState] = useState<"waiting" | "asking" | "answered">("waiting");
  const [address, setAddress] = useState<AddressSuggestion | null>(null);
  const latest = useRef<GeoPoint>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(
    () => () => {
      clearTimeout(timer.current);
      latest.current = undefined;
    },
    [],
  );

  const ask = async (place: GeoPoint) => {
    setState("asking");
    const found = await reverseGeocode({
      ...place,
      radiusMeters: ADDRESS_RADIUS_M,
      count: 1,
    }).catch(() => []);
    if (latest.current !== place) return;
    setAddress(found[0] ?? null);
    setState("answered");
  };

  const lookUp = (place: GeoPoint, delay = 0) => {
    if (!enabled || (latest.current && isSamePlace(latest.current, place))) return;
    latest.current = place;
    clearTimeout(timer.current);
    setAddress(null);
    setState("waiting");
    if (delay === 0) void ask(place);
    else timer.current = setTimeout(() => void ask(place), delay);
  };

  return {
    state: enabled ? state : "answered",
    address,
    lookUpNow: (place: GeoPoint) => lookUp(place),
    lookUpAtRest: (place: GeoPoint) => lookUp(place, restMs),
    /** The address as long as it is the one of this place. */
    addressAt: (place: GeoPoint) =>
      latest.current && isSamePlace(latest.current, place) ? address : null,
  };
}
